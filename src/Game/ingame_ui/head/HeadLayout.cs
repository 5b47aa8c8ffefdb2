using System.Numerics;
using Game.Config;

namespace Game.IngameUi;

/// <summary>What the editions do differently in the bar above the board.</summary>
/// <param name="GoalPlaces">For one to four goals, their places; none where the template's own groups lay them out.</param>
public sealed record HeadLayout(Vector2[][]? GoalPlaces)
{
    private static readonly Vector2[][] Heap =
    [
        [new(75, -170)],
        [new(40, -175), new(118, -175)],
        [new(40, -180), new(113, -180), new(74, -120)],
        [new(45, -122), new(113, -126), new(41, -190), new(107, -195)],
    ];

    private static readonly Vector2[][] Square =
    [
        [new(-10, -155)],
        [new(-50, -155), new(30, -155)],
        [new(-50, -130), new(30, -130), new(-10, -185)],
        [new(-50, -130), new(30, -130), new(-50, -185), new(30, -185)],
    ];

    private static readonly Vector2[][] Bow =
    [
        [new(72, -224)],
        [new(36, -220), new(108, -220)],
        [new(12, -210), new(70, -226), new(132, -206)],
        [new(-4, -196), new(42, -220), new(100, -220), new(144, -194)],
    ];

    /// <summary>Where they stand close, the goals are smaller, so that none covers another.</summary>
    public float GoalScale => GoalPlaces == Square || GoalPlaces == Bow ? 0.82f : 1;

    /// <summary>For one to four goals, how far all of them are moved to the right.</summary>
    public int[] BoardShift { get; init; } = [0, 0, 0, 0];

    /// <summary>The stage's name has a board of its own.</summary>
    public bool HasStageBoard { get; init; }

    /// <summary>The score runs along a bow, in place of a straight bar.</summary>
    public bool HasScoreBow { get; init; }

    public static HeadLayout Of(SkinName skin) => skin switch
    {
        SkinName.Marbletwist or SkinName.Tinselbay or SkinName.Velvetrune => new(Heap),
        SkinName.Larkspire => new(Heap) { HasStageBoard = true },
        SkinName.Brambleton => new(Square) { HasScoreBow = true },
        SkinName.Ambergrove => new(Square) { BoardShift = [130, 90, 45, 0] },
        SkinName.Driftcastle or SkinName.Copperwick or SkinName.Ravenlight or SkinName.Cinderholt => new(GoalPlaces: null),
        _ => new(Square),
    };

    /// <summary>In the challenge, only the editions whose template lays the goals out keep their own way.</summary>
    public static HeadLayout OfChallenge(SkinName skin) => new(Of(skin).GoalPlaces is null ? null : skin == SkinName.Wrenmarsh ? Bow : Heap);
}
