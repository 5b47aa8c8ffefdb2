using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>The notices that this device holds, and which of them it has shown.</summary>
public sealed class NoticeBoard
{
    private static readonly PackedRecords<NoticeItem> Held = new("ServerNotice");

    public NoticeBoard() => KeepTodays(Held.Value);

    /// <summary>In the order in which they are shown.</summary>
    public List<NoticeItem> Todays { get; private set; } = [];

    private static DateTime Today => GlobalVars.TimeNow.Date;

    /// <summary>Adds those that are meant for this player. One that is held already keeps its mark.</summary>
    public void Merge(IEnumerable<NoticeItem> received, int openStages)
    {
        foreach (NoticeItem notice in received)
        {
            if (string.IsNullOrWhiteSpace(notice.DialogContent))
            {
                OperatorData.Drop(nameof(NoticeItem), $"{notice.Name} says nothing");
            }
            else if (notice.EndDate.Date >= Today && notice.IsFor(GameEnviroment.Instance, openStages) && !Todays.Exists(notice.IsSameAs))
            {
                Todays.Add(notice);
            }
        }

        Held.Value = Todays;
        KeepTodays(Todays);
    }

    /// <summary>The next to be shown, which counts as read from now on.</summary>
    public NoticeItem? TakeUnread()
    {
        NoticeItem? next = Todays.Find(static notice => !notice.IsRead);
        if (next is not null)
        {
            next.IsRead = true;
            Held.Value = Todays;
        }

        return next;
    }

    private void KeepTodays(List<NoticeItem> notices) =>
        Todays = [.. notices.Where(static notice => notice.ShowsOn(Today)).OrderByDescending(static notice => notice.LowVersion)];
}
