using Engine.Motion;
using Engine.Scenes;
using Game.Config;
using Game.Events;

namespace Game.Map;

/// <summary>The chase's box and key, at their stages; at the area's end when those lie beyond it.</summary>
internal sealed class ChaseIcons(MapController map, LoadedArea area)
{
    private const string Box = "ChasingBox";
    private const string Key = "ChasingKey";

    private TweenScale? _growth;

    private static ChasingManager? Chase => GameEnviroment.Instance.OpenChasing && ChasingManager.Instance is { IsActive: true } chase ? chase : null;

    /// <summary>Until a new icon has grown and been seen, no window comes by itself. One that has gone meanwhile holds up nothing.</summary>
    public bool IsGrowing => _growth is { Running: true };

    public void RefreshChasingIcon()
    {
        ShowChasingIcon(Box, Chase?.BoxStage ?? 0, Chase is { showBoxCreate: true });
        ShowChasingIcon(Key, Chase?.KeyStage ?? 0, Chase is { showKeyCreate: true });
    }

    public void PlayChasingBox() => Introduce(Box, Chase?.BoxStage ?? 0);

    public void PlayChasingKey() => Introduce(Key, Chase?.KeyStage ?? 0);

    private void ShowChasingIcon(string name, int stage, bool isNew)
    {
        area.Node.Find(name)?.Destroy();
        if (area.Holds(stage))
        {
            Node icon = area.Put(name, area.PointOf(stage));
            if (stage == Journey.Newest)
            {
                Perch.IconUnderHead(icon);
            }
        }
        else if (stage > area.LastStage && area.Node.Find("Blocker2") is { } end)
        {
            area.Put(name, end);
        }

        area.Node.Find(name)?.Active = !isNew;
    }

    /// <summary>The camera goes there, and the icon grows.</summary>
    private void Introduce(string name, int stage) => map.MoveToStage(Math.Clamp(stage, 1, area.LastStage), () => map.Area.Chase.Grow(name));

    private void Grow(string name)
    {
        if (area.Node.Find(name) is { } icon)
        {
            icon.Active = true;
            long begun = icon.Scene.Clock.Tick;
            _growth = icon.GetBelow<TweenScale>()!;
            _growth.Finished.Set(() => LeadOn(begun));
            _growth.Restart();
        }
    }

    /// <summary>Who has pressed anything meanwhile goes their own way.</summary>
    private void LeadOn(long begun)
    {
        if (map.TakesInput && !MapPopManager.HasMapPopWindow() && area.Node.Scene.Touches.StillSince < begun)
        {
            WeeklyWindows.LeadToNextStage();
        }
    }
}
