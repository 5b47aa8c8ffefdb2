using Game.Events;

namespace Game.App;

/// <summary>
/// Shows short notices at the top of the screen, one at a time and the most important first, without
/// getting in the player's way.
/// </summary>
public sealed class InGameNoticeManager
{
    private const double ArchivementTime = 1.5;
    private const double UsualTime = 3;

    private readonly Queue<ArchivementData> _finishedArchivement = new();
    private bool _needPopMission;
    private bool _needPopCollect;
    private string? _popNoticeString;
    private double _noticeDisplayTime;

    public InGameNoticeManager() => Only<InGameNoticeManager>.Set(this);

    /// <summary>None until the game has loaded that far.</summary>
    public static InGameNoticeManager? Instance => Only<InGameNoticeManager>.Instance;

    /// <summary>A reward can be had. That waits until the player is on the map.</summary>
    public void AddAchivement(ArchivementData data) => _finishedArchivement.Enqueue(data);

    /// <summary>The mission is completed.</summary>
    public void AddMission() => _needPopMission = true;

    /// <summary>Says anything. Of several that wait only the last is said.</summary>
    /// <param name="str">Ready to read.</param>
    /// <param name="displayTime">In seconds.</param>
    public void AddNotice(string str, float displayTime) => (_popNoticeString, _noticeDisplayTime) = (str, displayTime);

    /// <summary>The weekly collection has grown.</summary>
    public void AddCollect() => _needPopCollect = true;

    /// <summary>Once a fixed step.</summary>
    public void Update()
    {
        if (Windows.IsVisible<UIInGameNotice>())
        {
            return;
        }

        if (_finishedArchivement.Count > 0 && GlobalVars.CurAppFlow == TAppFlow.Map)
        {
            ArchivementData archivement = _finishedArchivement.Dequeue();
            if (archivement.state == ArchivementState.CanGetReward)
            {
                Pop(ArchivementTime).PopArchivement(archivement);
            }
        }
        else if (_needPopMission)
        {
            _needPopMission = false;
            Pop(UsualTime).PopMission();
        }
        else if (_popNoticeString is { } text)
        {
            _popNoticeString = null;
            PopNotice(text);
        }
        else if (_needPopCollect)
        {
            _needPopCollect = false;
            Pop(UsualTime).PopCollectBoard();
        }
    }

    /// <summary>The window, which goes by itself.</summary>
    private static UIInGameNotice Pop(double seconds)
    {
        UIInGameNotice window = Windows.Get<UIInGameNotice>();
        Timer.AddDelayFunc(seconds, () => window.HideWindow(true));
        return window;
    }

    private void PopNotice(string text)
    {
        UIInGameNotice window = Pop(_noticeDisplayTime);
        bool free = Windows.Front is null;
        if (free && GlobalVars.CurAppFlow is TAppFlow.Map or TAppFlow.RiddleScreen)
        {
            window.PopNoticeInMap(text);
        }
        else
        {
            window.PopNotice(text);
        }
    }
}
