using Game;
using Game.App;
using Game.IngameUi;
using Game.Map;
using Game.Play;

namespace Tools.Soak;

/// <summary>
/// Finds dead ends by trying to leave them: it waits, follows lessons, and presses Escape and every button, first
/// those that sound like a way out and that it has tried least.
/// </summary>
internal sealed class WayHome(Eyes eyes)
{
    public const string DeadEnd = "a dead end";

    /// <summary>Longer than the cloud is ever silent, for a window may wait for its answer.</summary>
    private const double Patience = 120;
    private const double Pace = 0.4;

    /// <summary>By how many ranks a deed falls each time that it is tried at the same place.</summary>
    private const int Wear = 2;

    private readonly Dictionary<(string Place, string Deed), int> _tried = [];

    /// <summary>Nothing is left over the map, seen or unseen, and the back key works.</summary>
    private bool IsHome => IsMapInFront && MapHand.IsOnFreeMap && !GlobalVars.LockBackButton && eyes.Targets().Exists(target => target.Name == "MainBtn");

    private static bool IsMapInFront => GlobalVars.CurAppFlow == TAppFlow.Map && !Eyes.IsAtFestival;

    /// <param name="fail">Is told when the map isn't reached within two minutes.</param>
    public IEnumerable<string> Walk(Action<string> fail)
    {
        yield return "resume";
        for (double end = eyes.Seconds + Patience; !Eyes.HasLoaded || !IsHome;)
        {
            if (eyes.Seconds > end)
            {
                fail($"{DeadEnd} at {Sight.Place}");
                yield break;
            }

            if (Eyes.HasLoaded && !GlobalVars.IsLoading && NextDeed() is { } deed)
            {
                yield return deed;
            }

            yield return $"wait {Pace}";
        }
    }

    private static int RankOf(Target target) => target switch
    {
        { GivesUp: true } => 0,
        { Closes: true } => 1,
        { Agrees: true } or { Name: "MainBtn" } or { Path: "UILogin/PlayBtn" } => 3,
        _ => 8,
    };

    private string? NextDeed()
    {
        var deeds = new List<(string Name, string Line, int Rank)>();
        bool isTaught = LessonWindow.Current is { Visible: true };
        if (eyes.TargetOf(MapHand.NextButton(MapHand.NoStage)) is { } known)
        {
            deeds.Add(("the usual way", known.Tap, -Wear));
        }

        if (Eyes.GoodSwap() is { } swap)
        {
            // The first stage has no other way out.
            deeds.Add(($"swap {StageTry.Current!.StepsUsed}", swap, isTaught ? -Wear : 7));
        }

        // The map is about to be free, or to show something; a finger would only lead away from it.
        bool onlyWaits = IsMapInFront && Windows.Front is null && !isTaught && Only<HudManager>.Instance is not { IsMainMuneShowingExtend: true }
            && eyes.Targets().TrueForAll(target => target.Window is Target.Map or "UIHud");
        if (!onlyWaits)
        {
            deeds.Add((Eyes.Escape, Eyes.Escape, 2));
            deeds.Add(("anywhere", Eyes.Tap(eyes.Screen / 2), 9));
            deeds.AddRange(eyes.Targets().Where(target => !target.Quits && target.Window != Target.Map).Select(target => (target.Path, target.Tap, RankOf(target))));
        }

        if (deeds.Count == 0)
        {
            return null;
        }

        string place = Sight.Place;
        (string name, string line, _) = deeds.MinBy(deed => deed.Rank + (Wear * _tried.GetValueOrDefault((place, deed.Name))));
        _tried[(place, name)] = _tried.GetValueOrDefault((place, name)) + 1;
        return line;
    }
}
