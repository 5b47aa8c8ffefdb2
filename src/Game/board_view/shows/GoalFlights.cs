using System.Numerics;
using Engine.Scenes;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>
/// What counts for a goal flies there, and the host hears of each landing. Those that leave together arrive one
/// after the other, and the more there are, the smaller they fly.
/// </summary>
internal sealed class GoalFlights(GameBlockArea view) : BoardShow(view)
{
    private const string NutCurve = "CollectFruit";
    private const string Landing = "GoalLandedEffect";

    /// <summary>Milliseconds between two landings on one goal.</summary>
    private const int Spacing = 60;

    /// <summary>The quickest takes this part of the time that the board gives.</summary>
    private const float Quickest = 0.6f;

    /// <summary>More than so many have to share the air.</summary>
    private const float Room = 6;
    private const float Smallest = 0.45f;

    /// <summary>As large as on the board, they would be taken for what still lies there.</summary>
    private const float OfAPiece = 0.85f;
    private const float OfAnObstacle = 0.62f;

    private readonly int[] _lastLanding = new int[StageData.GoalSlots];
    private int _inTheAir;

    /// <summary>None where the edition lets its goals attract them.</summary>
    public static string? CurveOf(SkinName skin) => skin switch
    {
        SkinName.Tinselbay or SkinName.Velvetrune or SkinName.Larkspire => "FishFly",
        SkinName.Dunmere or SkinName.Brambleton or SkinName.Hollowmint or SkinName.Ambergrove => "JewelFly",
        SkinName.Quiverleaf => "QuiverleaflFly",
        SkinName.Otterwell or SkinName.Driftcastle or SkinName.Copperwick => "JamFly",
        _ => null,
    };

    public override void Clear()
    {
        Array.Clear(_lastLanding);
        _inTheAir = 0;
    }

    public override void NameContent(ContentNames names)
    {
        names.Curves.AddRange([NutCurve, .. Enum.GetValues<SkinName>().Select(skin => CurveOf(skin) ?? "")]);
        names.Effects.Add(Landing);
        foreach (Cargo cargo in (Cargo[])[Cargo.Jelly, Cargo.Honey, .. Enum.GetValues<TBlockColor>().Select(Cargo.Of)])
        {
            names.Pictures.Add(cargo.Picture);
            names.Effects.AddRange([cargo.Trail, cargo.Splash]);
        }
    }

    public override void GoalCollected(int slot, TBlockColor kind, Position cell, Position eatPos, int flight)
    {
        if (View.Host.GoalPlace?.Invoke(slot) is not { } goal)
        {
            return;
        }

        LogicBlock? piece = Area.GetBlock(cell) is { } there && there.CollectIndex == slot && there.IsEating() ? there : null;
        Cargo cargo = CargoOf(piece, kind);
        if (piece is not null && ObstacleLooks.ChangeOf(piece.special) is not null)
        {
            // It is seen until its eating is over, and flies out of its own splash.
            flight -= piece.EatDuration;
            After(piece.EatDuration, Launch);
        }
        else
        {
            Launch();
        }

        void Launch()
        {
            bool nut = kind is TBlockColor.Nut1 or TBlockColor.Nut2;
            _inTheAir++;
            float size = Math.Clamp(MathF.Sqrt(Room / _inTheAir), Smallest, nut ? 1 : GameUitil.IsPlainColor(kind) ? OfAPiece : OfAnObstacle);
            FlyPoint start = View.Effects.PointOf(cell);
            if ((nut ? NutCurve : CurveOf(GameEnviroment.Instance.CurSkin)) is { } curve)
            {
                View.Effects.Fly(cargo.Picture, curve, start, goal, NextDuration(slot, flight), Land, size);
                return;
            }

            FlyAttractor attractor = AttractorOf(goal, cell, eatPos);
            View.Effects.OverScreen.AddFlyEffectWithAttractor(attractor, cargo.Picture, start, Land, size);
            View.Effects.OverScreen.AddFlyPartileWithAttractor(attractor, cargo.Trail, start);
        }

        void Land()
        {
            _inTheAir--;
            View.Effects.OverScreen.AddEffect(cargo.Splash, goal, color: cargo.Splash == Landing ? PieceLooks.ColorOf(kind) : null);
            View.Host.GoalLanded?.Invoke(slot);
        }
    }

    /// <summary>The pieces of one match are tossed apart, and leave one after the other.</summary>
    private static FlyAttractor AttractorOf(Node goal, Position cell, Position eatPos)
    {
        var plain = new FlyAttractor { toTrans = goal, attractorAcc = 400, gravity = 100, startAttractWaitTime = 0.4f, startSpeed = new Vector2(-40, 40) };
        int dx = cell.x - eatPos.x;
        int dy = cell.y - eatPos.y;
        return !eatPos.IsAvailable() ? plain : plain with
        {
            attractorAcc = 250 + (20 * dy),
            startAttractWaitTime = 0.4f + (0.12f * dx) - (0.15f * dy),
            startSpeed = new Vector2((5 * dx) - 40, 40),
        };
    }

    /// <summary>When the time is used up, the row begins anew between its first ones.</summary>
    private int NextDuration(int slot, int flight)
    {
        int quickest = (int)(flight * Quickest);
        int later = Math.Max(0, _lastLanding[slot] + Spacing - Now - quickest) % Math.Max(1, flight - quickest);
        _lastLanding[slot] = Now + quickest + later;
        return quickest + later;
    }

    /// <param name="piece">What counts, unless it is a layer.</param>
    private Cargo CargoOf(LogicBlock? piece, TBlockColor kind) => kind switch
    {
        _ when piece?.special == TSpecialBlock.ColorBubble => Cargo.Of(TBlockColor.ColorBubble),
        TBlockColor.Jelly or TBlockColor.Syrup or TBlockColor.Bee when Area.Stage.MinBeeCount > 0 => Cargo.Honey,
        TBlockColor.Jelly => Area.Stage.CollectColors.Contains(TBlockColor.Syrup) ? Cargo.Of(TBlockColor.Syrup) : Cargo.Jelly,
        not TBlockColor.FlyBomb when piece is not null && !GameUitil.IsPlainColor(kind) => new Cargo(View.Pieces.Of(piece).Picture),
        _ => Cargo.Of(kind),
    };

    /// <summary>What flies, what an attractor draws along with it, and what is seen where it lands.</summary>
    private sealed record Cargo(string Picture, string Trail = "", string Splash = Landing)
    {
        public static readonly Cargo Jelly = new("IceBlock_Icon", "JellyDropEffect", "JellySplashEffect");
        public static readonly Cargo Honey = new("milkBlock_Icon", "MilkDropEffect", "MilkSplashEffect");

        public static Cargo Of(TBlockColor kind) => new(BoardNames.PictureOfGoal(kind, stage: null));
    }
}
