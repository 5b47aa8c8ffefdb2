/*
 * Holds the durations in the CurvesManager template against the waits in BoardTimes.txt, so that
 * rules and view stay in step. The constructor builds the template in a scene of its own and
 * indexes its flights and motions by name. The test pairs each rule's wait with the time that the
 * matching effect takes on screen.
 */
using Engine;
using Engine.Scenes;
using Engine.Templates;
using Foundation;
using Game.BoardView;
using Game.Config;

namespace Game.Tests.Content;

/// <summary>The named flights and motions of StartObjects/CurvesManager.</summary>
public sealed class FlightTests : TestGame
{
    private readonly Dictionary<string, FlyEffectAnimationParameter> _flights;
    private readonly Dictionary<string, TweenAttchmentParameter> _motions;

    public FlightTests()
    {
        var scene = new Scene(new Services { Clock = Clock, Workers = new Workers(inPlace: true) });
        var store = new TemplateStore(Path.Combine(ConfigFiles.ContentFolder, "Templates"), new ComponentTypes(typeof(FlyEffectAnimationParameter).Assembly));
        Node curves = store.Create("StartObjects/CurvesManager", scene.Root);
        var flights = new List<FlyEffectAnimationParameter>();
        var motions = new List<TweenAttchmentParameter>();
        curves.CollectBelow(flights);
        curves.CollectBelow(motions);
        // ToDictionary throws when two flights have the same name, even if only the case differs,
        // so a duplicate fails in the constructor.
        _flights = flights.ToDictionary(flight => flight.CurveName, StringComparer.OrdinalIgnoreCase);
        _motions = motions.ToDictionary(motion => motion.AttachName, StringComparer.OrdinalIgnoreCase);
    }

    [Fact]
    public void WhatTheRulesWaitForTakesAsLongAsTheyWait()
    {
        var waits = KeyValueText.Parse(File.ReadAllText(Path.Combine(ConfigFiles.ContentFolder, "Config", "BoardTimes.txt")));
        (string Rule, double Seconds)[] shown =
        [
            ("GoalFlight", Flight("CollectFruit")), ("GoalFlight", Flight("FishFly")), ("GoalFlight", Flight("JewelFly")),
            ("GoalFlight", Flight("QuiverleaflFly")), ("GoalFlight", Flight("JamFly")),
            ("FlyBombFlight", Flight("FlyBomb")), ("StepReward", Flight("EndRewardEffect")),
            ("ReshuffleOut", Flight("RestoreFly1")), ("ReshuffleIn", Flight("RestoreFly2")),
            ("ColorItem", _motions["ItemAColor"].ScaleDuration + Flight("ItemAColor")),
        ];

        // The tolerance of 0.001 seconds leaves room for rounding of the fractions.
        Assert.All(shown, one => Assert.Equal(waits.GetFloatValue(one.Rule), one.Seconds, 0.001));
        Assert.True(_flights.ContainsKey("default"));
    }

    /// <summary>
    /// The delay counts too, because the rule's wait has to cover it as well as the flight.
    /// </summary>
    private double Flight(string name) => _flights[name].FlyDuration + _flights[name].FlyDely;
}
