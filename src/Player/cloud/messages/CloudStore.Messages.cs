namespace Game.Cloud;

/// <summary>Messages to other players.</summary>
public sealed partial class CloudStore
{
    internal Outbox Outbox { get; } = new();

    /// <param name="onError">Also without a login, and when such a request or answer waits in that inbox already.</param>
    public void UploadGameMessage(string targetUserId, KiiMsgType type, Action? onSuccess = null, Action? onError = null, string senddata = "") =>
        UploadGameMessage(CurrentUser, targetUserId, type, onSuccess, onError, senddata);

    /// <summary>In another's name, which the server takes only for the player's own inbox.</summary>
    public void UploadGameMessage(CloudGameUser fromUser, string targetUserId, KiiMsgType type, Action? onSuccess = null, Action? onError = null, string senddata = "") =>
        Outbox.Send(fromUser, targetUserId, type, senddata, result => (result == SendResult.Sent ? onSuccess : onError)?.Invoke());
}
