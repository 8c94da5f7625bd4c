// Checked builds only: graphics drivers stay loaded until the end, so that the leak check still sees what they hold.
#ifdef __SANITIZE_ADDRESS__
extern "C" int dlclose(void*) noexcept { return 0; }
#endif
