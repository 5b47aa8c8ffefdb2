using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>How the pieces end that are neither plain nor bombs, each in its own material.</summary>
internal static class ObstacleLooks
{
    /// <summary>For what its effect shows in pieces, from the first moment on.</summary>
    private const string Vanish = "Vanish";
    private const string Shiver = "Shiver";

    public static bool HasOwnEnd(TSpecialBlock special) => EndOf(special) is not null;

    /// <summary>When its eating starts. The clip is fitted into the eating.</summary>
    public static Reaction? EndOf(TSpecialBlock special) => special switch
    {
        TSpecialBlock.ColorBubble => new("BubbleEffect", "Pop", CapsConfig.EatAnim),
        TSpecialBlock.WenXiang => new(CapsConfig.WenXingEatEffect, "EatHex", Vanish),
        TSpecialBlock.TimeBomb => new("TimeBombEffect", "Defuse", CapsConfig.EatAnim),
        TSpecialBlock.Bee => new(CustomConfig.BeeEatEffect, "Jelly", Vanish),
        TSpecialBlock.RandomItemBox => new("ItemBoxEffect", "Unwrap", Vanish),
        TSpecialBlock.SuperVirus => new("SuperVirusEffect", "EatHex", Vanish),
        TSpecialBlock.Syrup => new("SyrupBreakEffect", "Jelly", Vanish),
        TSpecialBlock.Nut => new("EatNutEffect", "GetDiamond", "NutLeave"),
        TSpecialBlock.Key => new("KeyEffect", "Jingle", Vanish),
        TSpecialBlock.Flame => new("TorchLightEffect", "Flare", Vanish),
        TSpecialBlock.RandomBox or TSpecialBlock.Virus or TSpecialBlock.FissionVirus => new("", "", Shiver),
        _ => null,
    };

    /// <summary>When the eating is over for one that becomes something else. The clip is played by what it is then.</summary>
    public static Reaction? ChangeOf(TSpecialBlock special) => special switch
    {
        TSpecialBlock.RandomBox => new("RandomBoxEffect", "Unwrap"),
        TSpecialBlock.Virus => new("VirusCureEffect", "EatHex", "Jiggle"),
        TSpecialBlock.FissionVirus => new("FissionHitEffect", "Bonk", "FissionVirusHit"),
        _ => null,
    };

    /// <summary>When it is hit and stays.</summary>
    public static Reaction? HurtOf(TSpecialBlock special) => special switch
    {
        TSpecialBlock.Syrup => new("SyrupCrackEffect", "Crack", "FissionVirusHit"),
        TSpecialBlock.SuperVirus => new("SuperVirusHitEffect", "Bonk", "Flatten"),
        TSpecialBlock.Flame => new("FlameHitEffect", "Flare", "Flare"),
        _ => null,
    };
}
