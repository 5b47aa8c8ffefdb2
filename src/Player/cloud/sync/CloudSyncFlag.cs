using System.Reflection;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>A field of the profile that has a copy in the account: a number, a list of numbers or a text.</summary>
/// <param name="field">Its name in <see cref="LocalUser"/>.</param>
internal sealed class CloudSyncFlag(string field, string cloudKey, CloudSyncMode mode = CloudSyncMode.UseBetter)
{
    private readonly PropertyInfo _property = typeof(LocalUser).GetProperty(field)!;

    public string CloudKey => cloudKey;

    /// <summary>Its key in the save.</summary>
    public string Preference { get; init; } = field;

    public CloudSyncMode UploadMode { get; } = mode;

    public CloudSyncMode DownloadMode { get; init; } = mode;

    /// <summary>Of a list.</summary>
    public Func<int>? Length { get; init; }

    /// <summary>The key of an earlier number, without which this one means nothing. Its mode only decides while that is the same on both sides.</summary>
    public string? GoesWith { get; init; }

    /// <summary>For <see cref="CloudSyncMode.Customer"/>.</summary>
    public (Action<CloudGameUser>? ToClient, Action<CloudGameUser> ToCloud) Rules { get; init; }

    /// <summary>Of a number all that is saved: a newer version may have come to a stage that this one hasn't got.</summary>
    private object Mine => _property.GetValue(LocalUser.Current) switch
    {
        int number => Math.Max(number, DB.GetInt(Preference)),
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
            Rules.ToCloud(account);
        }
        else if (mode is not (CloudSyncMode.UseServer or CloudSyncMode.Mix))
        {
            account[CloudKey] = Merged(account, mode, account.Number) switch
            {
                int number => number,
                int[] list => StringHelper.TransArrayIntToString(list[..LengthIn(account)]),
                var text => (string)text,
            };
        }
    }

    public void Download(CloudGameUser account, CloudSyncMode mode)
    {
        if (mode == CloudSyncMode.Customer)
        {
            Rules.ToClient?.Invoke(account);
        }
        else if (mode != CloudSyncMode.UseClient)
        {
            Keep(Merged(account, mode, account.Get<int>));
        }
    }

    /// <summary>Takes the account's value, whatever the modes say. A text only goes into the save, where its manager finds it.</summary>
    public void Cover(CloudGameUser account)
    {
        if (Mine is string)
        {
            DB.SetString(Preference, account.Get<string>(CloudKey));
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

    private object Merged(CloudGameUser account, CloudSyncMode mode, Func<string, int> readNumber) => Mine switch
    {
        int mine => Pick(mode, mine, readNumber(CloudKey)),
        int[] mine => MergeLists(mode, mine, StringHelper.TransStringToIntArray(account.Get<string>(CloudKey), LengthIn(account))),
        var mine => mode == CloudSyncMode.UseClient ? mine : account.Get<string>(CloudKey) ?? mine,
    };

    /// <summary>A newer version of the game may have written a longer list.</summary>
    private int LengthIn(CloudGameUser account) =>
        Math.Max(Length!(), 1 + (account.Get<string>(CloudKey) ?? "").Count(static letter => letter is ',' or '|'));

    /// <summary>What the profile holds beyond the end of the account's list stays.</summary>
    private static int[] MergeLists(CloudSyncMode mode, int[] mine, int[] theirs) =>
        [.. theirs.Select((value, i) => Pick(mode, mine.ElementAtOrDefault(i), value)), .. mine.Skip(theirs.Length)];

    private void Keep(object value)
    {
        switch (value)
        {
            case int number:
                DB.SetInt(Preference, number);
                break;
            case int[] list:
                DB.SetIntArray(Preference, list);
                break;
            default:
                DB.SetString(Preference, (string)value);
                break;
        }
    }
}
