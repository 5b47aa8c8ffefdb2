/*
 * Sends picture buckets to a separate server once its address and keys are known.
 * LoadFileServerInfo reads them from an ordinary bucket and keeps them in Only<FileServer>. The
 * constructor looks there once, so a bucket made before the answer keeps the parameters it began
 * with.
 */
namespace Game.Cloud;

/// <summary>A bucket for pictures, which may lie on a server of their own.</summary>
public sealed class CloudFileBucket : CloudBucket
{
    public CloudFileBucket(string name, BucketScope scope = BucketScope.Application)
        : base(name, scope) => HeadPars = Only<FileServer>.Instance?.HeadPars ?? HeadPars;

    /// <summary>Asks for that server. Until it is known, the files lie with everything else.</summary>
    public static void LoadFileServerInfo()
    {
        // A failed or empty answer sets nothing, so a later call asks again.
        if (Only<FileServer>.Instance is not null)
        {
            return;
        }

        new CloudBucket("FileServerBucket").Query(null, static (found, state) =>
        {
            if (!state.ResponseSuccess)
            {
                CloudLog.Log("load file server faile!");
            }
            else if (found is not [var server, ..])
            {
                CloudLog.LogError("you didn't config file server!");
            }
            else if (Only<FileServer>.Instance is null)
            {
                // Two calls may both be waiting for an answer; the first to come is kept. A
                // missing field becomes an empty text.
                Only<FileServer>.Set(new FileServer(new HeadParameters
                {
                    AppId = server.Get<string>("AppId") ?? "",
                    Appkey = server.Get<string>("AppKey") ?? "",
                    Token = server.Get<string>("Token") ?? "",
                    Url = server.Get<string>("Url") ?? "",
                    ServerType = CloudServerType.Kii,
                }));
            }
        });
    }

    private sealed record FileServer(HeadParameters HeadPars);
}
