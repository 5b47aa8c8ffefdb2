using Engine.Motion;
using Game.Config;
using Game.Events;

namespace Game.Map;

/// <summary>The chase's box and key, at their stages; at the area's end when those lie beyond it.</summary>
internal sealed class ChaseIcons(MapController map, LoadedArea area)
{
    private const string Box = "ChasingBox";
    private const string Key = "ChasingKey";
    private const double Breath = 0.3;

    private static ChasingManager? Chase => GameEnviroment.Instance.OpenChasing && ChasingManager.Instance is { IsActive: true } chase ? chase : null;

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
            Perch.Icon(area.Put(name, area.PointOf(stage)), area.PointOf(stage));
        }
        else if (stage > area.LastStage && area.Node.Find("Blocker2") is { } end)
        {
            Perch.IconAtEnd(area.Put(name, end), end, isKey: name == Key);
        }

        area.Node.Find(name)?.Active = !isNew;
    }

    /// <summary>The camera goes there, the icon grows, and the player is led to their stage.</summary>
    private void Introduce(string name, int stage) => map.MoveToStage(Math.Clamp(stage, 1, area.LastStage), () =>
    {
        if (map.Area.Node.Find(name) is not { } icon)
        {
            return;
        }

        icon.Active = true;
        TweenScale grow = icon.GetBelow<TweenScale>()!;
        grow.Restart();
        Timer.AddDelayFunc(grow.Duration + Breath, () =>
        {
            if (map.TakesInput && !MapPopManager.HasMapPopWindow())
            {
                WeeklyWindows.LeadToNextStage();
            }
        });
    });
}
