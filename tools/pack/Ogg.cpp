#include "Ogg.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>

namespace Olvo::Pack {

static constexpr float QUALITY = 0.6f;
static constexpr size_t BLOCK = 4096;

namespace {

class OggWriter {
public:
    explicit OggWriter(vorbis_info& info) {
        vorbis_analysis_init(&encoder, &info);
        vorbis_block_init(&encoder, &block);
        ogg_stream_init(&stream, 1);
        vorbis_comment comment;
        vorbis_comment_init(&comment);
        ogg_packet headers[3];
        vorbis_analysis_headerout(&encoder, &comment, &headers[0], &headers[1], &headers[2]);
        for (ogg_packet& header : headers) ogg_stream_packetin(&stream, &header);
        vorbis_comment_clear(&comment);
        WritePages(ogg_stream_flush);
    }
    ~OggWriter() {
        ogg_stream_clear(&stream);
        vorbis_block_clear(&block);
        vorbis_dsp_clear(&encoder);
    }

    // No frames end the file.
    void Add(const int16_t* stereo, size_t frames) {
        float** sides = vorbis_analysis_buffer(&encoder, int(frames));
        for (size_t i = 0; i < frames * 2; i++) sides[i % 2][i / 2] = float(stereo[i]) / 32768;
        vorbis_analysis_wrote(&encoder, int(frames));
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&encoder, &packet)) ogg_stream_packetin(&stream, &packet);
        }
        WritePages(frames ? ogg_stream_pageout : ogg_stream_flush);
    }

    std::string file;

private:
    void WritePages(int (*next)(ogg_stream_state*, ogg_page*)) {
        for (ogg_page page; next(&stream, &page);) {
            file.append(reinterpret_cast<const char*>(page.header), size_t(page.header_len));
            file.append(reinterpret_cast<const char*>(page.body), size_t(page.body_len));
        }
    }

    vorbis_dsp_state encoder;
    vorbis_block block;
    ogg_stream_state stream;
};

}  // namespace

std::string ToOgg(const std::vector<int16_t>& stereo, int rate) {
    vorbis_info info;
    vorbis_info_init(&info);
    std::string file;
    if (vorbis_encode_init_vbr(&info, 2, rate, QUALITY) == 0) {
        OggWriter writer(info);
        const size_t frames = stereo.size() / 2;
        for (size_t at = 0; at < frames; at += BLOCK) writer.Add(&stereo[at * 2], std::min(BLOCK, frames - at));
        writer.Add(nullptr, 0);
        file = std::move(writer.file);
    }
    vorbis_info_clear(&info);
    return file;
}

}  // namespace Olvo::Pack
