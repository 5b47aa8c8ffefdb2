using Engine.Motion;
using Engine.Scenes;
using Foundation;
using Game.App;
using static Game.Map.MapController;

namespace Game.Map;

/// <summary>A new area begins with its story. In the first one a bird then flies ahead, and the points pop up behind it.</summary>
internal sealed class AreaOpening(MapController map)
{
    private const double FlightSeconds = 2.8;
    private const double RestAtEnd = 0.7;
    private const double WayBack = 0.5;

    /// <summary>Seconds after which the first point pops up: the camera starts slowly.</summary>
    private const float FirstPop = 0.3f;

    private readonly Node _bird = map.Root.Find("FlyBird")!;
    private int _ticks;

    private IEnumerable<TweenScale> Pops =>
        Enumerable.Range(1, map.Area.PointCount - 1).Select(index => map.Area.PointOf(index + 1).Get<TweenScale>()!);

    /// <summary>Until the bird has flown, there is only the first point.</summary>
    public void HideAreaStages()
    {
        if (map.Area.Index == 0 && Journey.IsStoryDue && Journey.Newest == 2)
        {
            foreach (TweenScale pop in Pops)
            {
                pop.StopAtStart();
            }

            map.Area.Boards.AreSeen = false;
        }
    }

    /// <summary>True if it is due and begins. It stays due until it is told to its end.</summary>
    public bool ShowMapStory()
    {
        if (Journey.Newest == 2)
        {
            GlobalVars.InvokeStarterStep(StarterStep.SawMap);
        }

        if (!Journey.IsStoryDue || !map.Area.Holds(Journey.Newest))
        {
            return false;
        }

        Lock(false);
        Windows.Open<UIStory>().ShowAreaText(BirdFly);
        return true;
    }

    public void BirdFly()
    {
        bool wasDue = Journey.EndStory();
        Windows.CloseFront();
        map.RefreshMapStages();
        map.Arrival.Finish();
        if (map.Area.Index != 0 || !wasDue)
        {
            return;
        }

        map.HeadMoveFlow = MoveFlow.FlyBird;
        _ticks = 0;
        Lock(true);
        _bird.Active = true;
        _bird.Get<ClipPlayer>()!.Play("Fly");
        GlobalVars.Sounds?.PlaySound("MapBird");
        foreach ((int index, TweenScale pop) in Pops.Index())
        {
            pop.Delay = FirstPop + (map.GetStageShowDelay() * (index + 1));
            pop.Restart();
        }
    }

    /// <summary>True while the bird leads the camera.</summary>
    public bool UpdateFlight()
    {
        if (map.HeadMoveFlow != MoveFlow.FlyBird)
        {
            _bird.Active = false;
            return false;
        }

        _ticks++;
        double time = Ticks.ToSeconds(_ticks);
        MapScroll scroll = map.Scroll;
        if (time <= FlightSeconds + RestAtEnd)
        {
            float way = (float)Math.Min(1, time / FlightSeconds);
            scroll.Put(float.Lerp(scroll.StartPos, scroll.EndPos, way * way * (3 - (2 * way))));
            return true;
        }

        map.Area.Boards.AreSeen = true;
        scroll.MoveTo(map.Area.PointOf(1).WorldPosition.Z);
        scroll.Update();
        if (time > FlightSeconds + RestAtEnd + WayBack && scroll.IsThere)
        {
            map.Arrival.Finish();
        }

        return true;
    }
}
