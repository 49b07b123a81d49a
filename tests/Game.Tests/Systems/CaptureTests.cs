/*
 * Checks the movie writer byte by byte against an in-memory disk of limited size, and the picture
 * sizes for videos and reports. The expected numbers follow from the AVI layout: 224 bytes of
 * header, then a chunk for each frame, then the index.
 */
using VQ.Game.Capture;

namespace VQ.Game.Tests;

public sealed class CaptureTests
{
    [Fact]
    public void A_movie_pads_its_frames_and_closes_with_their_index()
    {
        var disk = new Disk(room: 10_000);
        using (var movie = new MjpegMovie(disk, 960, 540, 12))
        {
            movie.Frame(new byte[1001]);
            movie.Frame(null);
        }
        // The first frame takes 8 + 1001 + 1 byte of padding, the empty one only its 8 bytes of
        // chunk header.
        Assert.Equal(224 + 1010 + 8 + 8 + 2 * 16, disk.ToArray().Length);
        Assert.Equal([1274, 83_333, 16, 2, 2, 540 << 16 | 960, 1022], disk.At(4, 32, 44, 48, 140, 160, 216));
        // Index entries hold offset and size. The second offset is 4 + 1010, and the size of 1001
        // leaves out the padding.
        Assert.Equal([4, 1001, 1014, 0], disk.At(1258, 1262, 1274, 1278));
    }

    [Fact]
    public void On_a_full_disk_the_whole_frames_stay_playable()
    {
        // After 224 + 1008 = 1232 bytes, 8 are left: enough for a chunk's header but not for its
        // frame. The header must then count one frame and no index.
        var disk = new Disk(room: 1240);
        var movie = new MjpegMovie(disk, 960, 540, 12);
        movie.Frame(new byte[1000]);
        Assert.Throws<IOException>(() => movie.Frame(new byte[1000]));
        Assert.Throws<IOException>(movie.Dispose);
        Assert.Equal(1232, disk.ToArray().Length);
        Assert.Equal([1224, 0, 1, 1012], disk.At(4, 44, 48, 216));
    }

    [Theory]
    [InlineData(1920, 1080, 960, 540)]
    [InlineData(1280, 1024, 900, 720)]
    [InlineData(801, 600, 800, 600)]
    public void A_video_fits_its_limits_with_even_sides(int screenWidth, int screenHeight, int width, int height) =>
        Assert.Equal((width, height), Recording.SizeFor(screenWidth, screenHeight));

    [Fact]
    public void A_file_for_a_report_is_shrunk_and_laid_over_white()
    {
        // All bytes are 0, so the picture is fully transparent and only the white ground shows.
        // 4000 by 1000 shrinks to 1920 by 480.
        var clear = new Picture(4000, 1000, new byte[4000 * 1000 * 4]).EncodePng();
        var sent = Picture.Decode(Convert.FromBase64String(ReportPicture.ShrinkToJpg(clear)))!;
        Assert.Equal((1920, 480, Color.White), (sent.Width, sent.Height, sent[100, 100]));
        Assert.Equal("!กรุณาเลือกไฟล์ PNG หรือ JPG", ReportPicture.ShrinkToJpg([1, 2, 3]));
    }

    private sealed class Disk(int room) : MemoryStream
    {
        public int[] At(params int[] offsets) => Array.ConvertAll(offsets, offset => BitConverter.ToInt32(ToArray(), offset));

        public override void Write(byte[] buffer, int offset, int count)
        {
            // Throws before anything is written. Rewriting earlier bytes still works on a full
            // disk, since only the end position counts.
            if (Position + count > room) throw new IOException("no room");
            base.Write(buffer, offset, count);
        }
    }
}
