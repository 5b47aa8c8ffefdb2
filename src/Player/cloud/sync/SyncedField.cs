using System.Reflection;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>A value of the profile and its copy in the account: a number, a list of numbers or a text.</summary>
internal sealed class SyncedField(PropertyInfo property, CloudSyncFlagAttribute flag)
{
    public string CloudKey => flag.CloudKey;

    public CloudSyncMode UploadMode => flag.UploadMode;

    public CloudSyncMode DownloadMode => flag.DownloadMode;

    public string? GoesWith => flag.GoesWith;

    public bool IsClaim => flag.IsClaim;

    /// <summary>Of a number all that is saved: a newer version may have come to a stage that this one hasn't got.</summary>
    private object Mine => property.GetValue(LocalUser.Current) switch
    {
        int number => Math.Max(number, DB.GetInt(property.Name)),
        SavedNumbers list => list.ToArray(),
        var text => text!,
    };

    /// <summary>Of a number: above 0 when the profile's is the larger.</summary>
    public int CompareWith(CloudGameUser account) => ((int)Mine).CompareTo(account.Number(CloudKey));

    /// <summary>Also over a number that can't be read.</summary>
    public void Upload(CloudGameUser account, CloudSyncMode mode)
    {
        if (mode == CloudSyncMode.Customer)
        {
            SyncRules.Of(CloudKey).ToCloud(account);
        }
        else if (mode is not (CloudSyncMode.UseServer or CloudSyncMode.Mix))
        {
            account[CloudKey] = Merged(account, mode, account.Number) switch
            {
                int number => number,
                int[] list => StringHelper.TransArrayIntToString(list),
                var text => (string)text,
            };
        }
    }

    public void Download(CloudGameUser account, CloudSyncMode mode)
    {
        if (mode == CloudSyncMode.Customer)
        {
            SyncRules.Of(CloudKey).ToClient?.Invoke(account);
        }
        else if (mode != CloudSyncMode.UseClient)
        {
            Keep(Merged(account, mode, account.Get<int>));
        }
    }

    /// <summary>Takes the account's value, whatever the modes say.</summary>
    public void Cover(CloudGameUser account)
    {
        if (Mine is string)
        {
            Keep(account.Get<string>(CloudKey) ?? "");
        }
        else
        {
            Download(account, CloudSyncMode.UseServer);
        }
    }

    private static int Pick(CloudSyncMode mode, int mine, int theirs) => mode switch
    {
        CloudSyncMode.UseBetter => Math.Max(mine, theirs),
        CloudSyncMode.UseLower => Math.Min(mine, theirs),
        CloudSyncMode.UseClient => mine,
        _ => theirs,
    };

    /// <summary>Each side may have the longer list, from a version of the game with more stages. What lies beyond the other's end stays.</summary>
    private static int[] MergeLists(CloudSyncMode mode, int[] mine, string theirs)
    {
        int length = Math.Max(mine.Length, 1 + theirs.Count(static letter => letter is ',' or '|'));
        return [.. StringHelper.TransStringToIntArray(theirs, length).Select((value, i) => Pick(mode, mine.ElementAtOrDefault(i), value))];
    }

    private object Merged(CloudGameUser account, CloudSyncMode mode, Func<string, int> readNumber) => Mine switch
    {
        int mine => Pick(mode, mine, readNumber(CloudKey)),
        int[] mine => MergeLists(mode, mine, account.Get<string>(CloudKey) ?? ""),
        var mine => mode == CloudSyncMode.UseClient ? mine : account.Get<string>(CloudKey) ?? mine,
    };

    private void Keep(object value)
    {
        if (property.GetValue(LocalUser.Current) is SavedNumbers list)
        {
            list.Set((int[])value);
        }
        else if (property.CanWrite)
        {
            property.SetValue(LocalUser.Current, value);
        }
    }
}
