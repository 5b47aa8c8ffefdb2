using Game.Config;

namespace Game.Cloud;

/// <summary>A word from the operators, which a device shows once.</summary>
public sealed class NoticeItem
{
    private const string EveryChannel = "全渠道";

    /// <summary>Newer players are left in peace, unless a notice names a limit of its own.</summary>
    private const int FirstStageWithNotices = 22;

    public DateTime StartDate { get; set; }

    /// <summary>The last day on which it shows.</summary>
    public DateTime EndDate { get; set; }

    public string? Name { get; set; }

    /// <summary>The oldest client that it is for. Notices for newer ones come first.</summary>
    public int LowVersion { get; set; }

    /// <summary>Empty for all.</summary>
    public string? ChannelName { get; set; }

    /// <summary>The newest client that it is for; 0 for any.</summary>
    public int HighVersion { get; set; }

    public string? DialogType { get; set; }

    /// <summary>The words, or the key of a text.</summary>
    public string? DialogContent { get; set; }

    /// <summary>Above 0 it is only for players with at most that many stages, below 0 for all.</summary>
    public int LevelLimit { get; set; }

    /// <summary>What the button opens: "url" or "ui". With anything else it closes the window.</summary>
    public string? OKType { get; set; }

    /// <summary>The address, or the name of the window.</summary>
    public string? OKContent { get; set; }

    public int IsDebug { get; set; }

    public bool IsRead { get; set; }

    public int Frequency { get; set; }

    public bool IsSameAs(NoticeItem other) => (LowVersion, Name, EndDate) == (other.LowVersion, other.Name, other.EndDate);

    public bool ShowsOn(DateTime day) => StartDate.Date <= day && day <= EndDate.Date;

    /// <param name="client">The running game.</param>
    /// <param name="openStages">How far its player has come.</param>
    public bool IsFor(GameEnviroment client, int openStages) =>
        LowVersion <= client.clientVersionNumber
        && (HighVersion <= 0 || client.clientVersionNumber <= HighVersion)
        && (LevelLimit < 0 || (LevelLimit == 0 ? openStages >= FirstStageWithNotices : openStages <= LevelLimit))
        && (ChannelName is null or "" or EveryChannel || ChannelName == client.ChannelName);
}
