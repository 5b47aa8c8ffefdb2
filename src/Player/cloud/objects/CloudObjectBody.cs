using System.Text;
using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>The text or picture that hangs on a stored object. A download that fails brings nothing.</summary>
public sealed class CloudObjectBody(CloudObject belongObject)
{
    public CloudObject BelongObject { get; } = belongObject;

    private CloudBucket Bucket => BelongObject.BelongBucket;

    private string Address => Bucket.Fill(Bucket.Template, $"objects/{Uri.EscapeDataString(BelongObject.Id)}/body");

    public void DownLoadText(Action<CloudObject, string, CloudRequestState> callback) =>
        DownLoad((bytes, state) => callback(BelongObject, Encoding.UTF8.GetString(bytes), state));

    public void UploadTextBody(string text, Action<CloudObject, CloudRequestState>? callback) => Upload(Encoding.UTF8.GetBytes(text), "text/plain", callback);

    public void UploadImgBody(byte[] bytes, Action<CloudObject, CloudRequestState>? callback) =>
        Upload([.. bytes], bytes is [0x89, (byte)'P', (byte)'N', (byte)'G', ..] ? "image/png" : "image/jpeg", callback);

    /// <summary>Brings an address at which every player can get the body; an empty one when it fails.</summary>
    public void Publish(Action<string> callback) =>
        CloudTransport.Send("POST", $"{Address}/publish", Bucket.HeadPars, null, state =>
            callback(state.TryRead(out JsonObject? reply) ? CloudJson.Read<string>(reply["url"]) ?? "" : ""));

    internal void DownLoad(Action<byte[], CloudRequestState> ended) =>
        CloudTransport.Send("GET", Address, Bucket.HeadPars, null, state => ended(state.ResponseSuccess ? state.Data : [], state));

    private void Upload(byte[] bytes, string contentType, Action<CloudObject, CloudRequestState>? callback) =>
        CloudTransport.Send("PUT", Address, Bucket.HeadPars, bytes, contentType, state => callback?.Invoke(BelongObject, state));
}
