namespace Game.Events;

/// <summary>A row of the table "Activity".</summary>
/// <param name="id">Its place in the table, from 1.</param>
public sealed record Activity(int id, bool isOpen, IconType iconType, ActivityType type, string iconPath, string imgPath)
{
    public ActivityTimeParam? timeParam { get; init; }

    public ActivityPreshowParam? preshowParam { get; init; }
}
