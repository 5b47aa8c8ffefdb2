using System.Globalization;
using System.Text.Json.Nodes;
using Foundation;
using Game.Config;

namespace Game.Cloud;

/// <summary>The account may be written by other machines while this one plays. Whatever their order, none undoes what another has won.</summary>
public sealed partial class CloudGameUser
{
    private const string ConfigVersionKey = "ConfigVersion";

    /// <summary>The keys that say what the player has taken.</summary>
    private static readonly string[] Claims = [.. SyncedFields.All.Where(static field => field.IsClaim).Select(static field => field.CloudKey), .. ChallengeClaim.Keys];

    /// <summary>False from its registration until the first upload, which a power cut can hold up for days.</summary>
    public bool KnowsProfile => Has(ConfigVersionKey);

    /// <summary>Uploads the record, with what it is played on.</summary>
    public void Save(Action? onSuccess, Action? onError)
    {
        GameEnviroment enviroment = GameEnviroment.Instance;
        this["Device"] = enviroment.Platform.ToString();
        Version = enviroment.clientVersionNumber.ToString(CultureInfo.InvariantCulture);
        this["ChannelName"] = enviroment.ChannelName;
        this[ConfigVersionKey] = CloudConfig.Version;
        if (DisplayName.Contains(DefaultName) && NumberId > 0)
        {
            DisplayName = $"{DefaultName}{NumberId}";
        }

        Upload(succeeded =>
        {
            if (succeeded)
            {
                CloudLog.Log("[kiicloud]upload user data to server complete!");
                Guard.Run("what follows an upload", onSuccess);
                CloudLoginManager.Instance?.IsUploadingUserData = false;
            }
            else
            {
                CloudLoginManager.Instance?.IsUploadingUserData = false;
                onError?.Invoke();
            }
        });
    }

    /// <returns>Puts these keys back as they are now. What another machine has written since holds.</returns>
    internal Action Remember(IEnumerable<string> keys)
    {
        (string Key, JsonNode? Value, JsonNode? Known)[] before = [.. keys.Select(key => (key, this[key]?.DeepClone(), Known(key)))];
        return () => Array.ForEach(before, was => this[was.Key] = JsonNode.DeepEquals(Known(was.Key), was.Known) ? was.Value : Known(was.Key));
    }

    /// <summary>
    /// Leaves with the values of this tick, but only once the save holds them too: else a kill could leave a gift taken
    /// whose goods never came. If it can't be written, the account still hears how far the player is, but of no gift.
    /// </summary>
    private void Upload(Action<bool> ended)
    {
        JsonObject record = WithoutPassword();
        OnceSaved.DoWithCopy(isSaved =>
        {
            foreach (string claim in isSaved ? [] : Claims)
            {
                record.Remove(claim);
            }

            Write(record, state =>
            {
                if (state.ResponseCode == CloudRequestState.Outdated)
                {
                    MergeAnew(ended);
                }
                else
                {
                    ended(state.ResponseSuccess);
                }
            });
        });
    }

    /// <summary>Another machine was quicker. For the caller it is still one upload.</summary>
    private void MergeAnew(Action<bool> ended) => new CloudGameUser { HeadPars = HeadPars }.Refresh((account, state) =>
    {
        // After a log-out the profile is somebody else's.
        if (state.ResponseSuccess && this == Current && Guard.Run("merging another machine's progress", () => CatchUp(account.ClientData)))
        {
            Upload(ended);
        }
        else
        {
            ended(false);
        }
    });

    /// <summary>What only one side has changed holds. Where both have, the rules of the profile decide, and without a rule this machine.</summary>
    private void CatchUp(JsonObject account)
    {
        // By an old count the server sees that a claim is for a result which another machine has replaced.
        LoadAround(account, (key, value) => key == "ChallengeCount"
            || (!JsonNode.DeepEquals(value, Known(key)) && (JsonNode.DeepEquals(account[key], Known(key)) || !SyncedFields.AreMerged(key))));
        SyncRules.TakeAchievements(this);
        CloudSyncManager.Instance?.SyncDataToCloud();
    }

    private JsonNode? Known(string key) => ServerData.GetValueOrDefault(key);
}
