namespace Game.Tests.App;

public class ZipHelperTests
{
    [Fact]
    public void TextsComeBackWhole()
    {
        Assert.Equal("", ZipHelper.GZipDecompressString(ZipHelper.GZipCompressString("")));
        Assert.Equal("gold:5 → 金币", ZipHelper.GZipDecompressString(ZipHelper.GZipCompressString("gold:5 → 金币")));
    }

    [Fact]
    public void CutOffDamagedAndEndlessDataIsRefused()
    {
        byte[] zipped = ZipHelper.Compress([.. Enumerable.Range(0, 5000).Select(i => (byte)(i * i >> 3))]);
        byte[] flipped = [.. zipped];
        flipped[zipped.Length / 2] ^= 0x10;

        Assert.Throws<InvalidDataException>(() => ZipHelper.Decompress(zipped[..(zipped.Length / 2)]));
        Assert.Throws<InvalidDataException>(() => ZipHelper.Decompress(flipped));
        Assert.Throws<InvalidDataException>(() => ZipHelper.Decompress(ZipHelper.Compress(new byte[40_000_000])));
    }
}
