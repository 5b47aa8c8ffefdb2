using Game;
using Game.App;
using Game.Cloud;
using Tools.Years;

namespace Player.Tests.Cloud;

public sealed class PhotoTests : IDisposable
{
    private readonly Life _life = new(online: true);

    private static CloudLoginManager Login => CloudLoginManager.Instance!;

    public void Dispose() => _life.Dispose();

    [Theory]
    [InlineData(true, new byte[] { 1, 2, 3, 4 })]
    [InlineData(false, new byte[] { 1, 2, 3 })]
    public void A_new_photo_becomes_the_head_and_reaches_the_cloud_if_it_is_a_picture(bool isPicture, byte[] kept)
    {
        _life.Come();
        Assert.True(_life.PassUntil(() => CloudStore.IsLoggedIn));
        Await(end => Login.UploadHeadImage([1, 2, 3], end));
        string address = Login.CurrentUser.HeadUrl;

        var shown = new List<string>();
        News.Listen<OwnPhoto>(photo => shown.Add(photo.Address));
        Only<PhotoCheck>.Set((_, file) => isPicture ? [.. file, 4] : null);
        Await(end => Login.SaveHeadImg(address, end));

        byte[] found = [];
        Await(end => CloudTransport.Fetch(Login.CurrentUser.HeadUrl, (file, _) =>
        {
            found = file;
            end();
        }));
        Assert.Equal(kept, found);
        Assert.Equal(isPicture ? [address] : [], shown);
    }

    private void Await(Action<Action> request)
    {
        bool ended = false;
        request(() => ended = true);
        Assert.True(_life.PassUntil(() => ended));
    }
}
