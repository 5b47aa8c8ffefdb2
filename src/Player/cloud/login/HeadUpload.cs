namespace Game.Cloud;

/// <summary>Stores a picture in the cloud and makes its public address the account's head. The callback runs however that ends.</summary>
internal sealed class HeadUpload(CloudLoginManager login, byte[] picture, Action? callback)
{
    private readonly CloudGameUser _user = login.CurrentUser;

    public void Start() => new CloudFileBucket("HeadBucket").CreateNewObj().Save(OnSaved);

    private void OnSaved(CloudObject head, CloudRequestState state)
    {
        if (GoesOn(state.ResponseSuccess, "[kiicloud] save head obj error!"))
        {
            CloudLog.Log($"save obj success! nd={head}");
            head.Body.UploadImgBody(picture, OnUploaded);
        }
    }

    private void OnUploaded(CloudObject head, CloudRequestState state)
    {
        if (GoesOn(state.ResponseSuccess, "[kiicloud] upload head error!"))
        {
            CloudLog.Log("save img success!");
            head.Body.Publish(OnPublished);
        }
    }

    private void OnPublished(string address)
    {
        if (GoesOn(address.Length > 0, "[kiicloud] publish head error!"))
        {
            CloudLog.Log($"[kiicloud] publish head url success! {address}");
            HeadPictures.Published.Value = _user.HeadUrl = HeadPictures.Plain(address);
            HeadPictures.Waiting.Delete();
            callback?.Invoke();
            login.UploadUserData();
        }
    }

    /// <summary>Ends the upload after a failure, and when the player has left the account meanwhile.</summary>
    private bool GoesOn(bool wentWell, string failure)
    {
        if (wentWell && _user == login.CurrentUser)
        {
            return true;
        }

        CloudLog.Log(failure);
        callback?.Invoke();
        return false;
    }
}
