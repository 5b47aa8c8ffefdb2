using System.Reflection;
using Game.Config;

namespace Game.Cloud;

/// <summary>All of the profile that the account keeps too, in the order in which it is merged.</summary>
internal static class SyncedFields
{
    public static IReadOnlyList<SyncedField> All { get; } =
    [
        .. from property in typeof(LocalUser).GetProperties()
           let flag = property.GetCustomAttribute<CloudSyncFlagAttribute>()
           where flag is not null

           // As they stand in the profile.
           orderby property.MetadataToken
           select new SyncedField(property, flag),
    ];

    /// <summary>An upload merges the profile into what the account has there. A head is only a choice.</summary>
    public static bool AreMerged(string cloudKey) => cloudKey != "HeadUrl" && All.Any(field => field.CloudKey == cloudKey);
}
