/*
 * Uploads a head image, saves it with a picture check that accepts or refuses it, and then fetches
 * the head again to see which bytes the cloud holds and whether the photo was announced.
 */
using Game.Cloud;

namespace Player.Tests.Cloud;

public sealed class PhotoTests : AccountTest
{
    [Theory]
    [InlineData(true, new byte[] { 1, 2, 3, 4 })]
    [InlineData(false, new byte[] { 1, 2, 3 })]
    public void ANewPhotoBecomesTheHeadAndReachesTheCloudIfItIsAPicture(bool isPicture, byte[] kept)
    {
        Start();
        PlayUntilLogin();
        Await(end => Login.UploadHeadImage([1, 2, 3], end));
        string address = Login.CurrentUser.HeadUrl;

        List<OwnPhoto> shown = Hear<OwnPhoto>();
        // The check appends a 4, so that 1, 2, 3, 4 in the cloud proves that the checked file
        // replaced the uploaded one. Null refuses the picture, and 1, 2, 3 stays.
        Only<PhotoCheck>.Set((_, file) => isPicture ? [.. file, 4] : null);
        Await(end => Login.SaveHeadImg(address, end));

        byte[] found = [];
        Await(end => CloudTransport.Fetch(Login.CurrentUser.HeadUrl, (file, _) =>
        {
            found = file;
            end();
        }));
        Assert.Equal(kept, found);
        Assert.Equal(isPicture ? [address] : [], shown.Select(static photo => photo.Address));
    }

    /// <summary>
    /// The requests end through a callback while the game plays on, so the game is played until it
    /// has come.
    /// </summary>
    private void Await(Action<Action> request)
    {
        bool ended = false;
        request(() => ended = true);
        PlayUntil(() => ended);
    }
}
