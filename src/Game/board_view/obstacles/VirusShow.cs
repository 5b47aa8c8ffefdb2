using Engine.Drawing;
using Game.Board;

namespace Game.BoardView;

/// <summary>Viruses hop, leap and hatch. The piece that one is after trembles, and stays what it was until it lands.</summary>
internal sealed class VirusShow(GameBlockArea view) : ObstacleShow(view)
{
    /// <summary>The part of the board's time that is spent in the air; the rest is for the landing.</summary>
    private const float InTheAir = 0.8f;

    /// <summary>The part of a fission in which the egg strains.</summary>
    private const float Hatching = 0.55f;
    private const string HopCurve = "virusmove";
    private const string LeapCurve = "SuperVirus";
    private const string FissionCurve = "virusfission";

    private static readonly Reaction TakesOff = new("", "CreateCream", "Jiggle");
    private static readonly Reaction Lands = new("VirusLandEffect", "", "Flatten");
    private static readonly Reaction Devours = Lands with { Sound = "Eat" };
    private static readonly Reaction Strains = new("", "", "VirusFission");
    private static readonly Reaction Hatches = new("FissionEffect", "CreateCream", "Jiggle");
    private static readonly Reaction Wakes = new("SuperVirusAwakeEffect", "Growl", "FissionVirusHit");
    private static readonly Rgba GreenSlime = Rgba.Parse("#7fdc4c");
    private static readonly Rgba PinkSlime = Rgba.Parse("#f07ada");

    public override void NameContent(ContentNames names)
    {
        names.AddForPieces(TakesOff, Lands, Devours, Strains, Hatches, Wakes);
        names.Curves.AddRange(HopCurve, LeapCurve, FissionCurve);
        names.Pictures.AddRange(Enum.GetValues<TSpecialBlock>().Where(GameUitil.IsVirus).Select(LeapOf));
    }

    public override void VirusInfected(Position from, Position to, TSpecialBlock kind, int duration)
    {
        // At once, as the next virus may be after the piece that this one has let go.
        GameBlock? freed = View.Pieces.At(from);
        freed?.RefreshBlockSprite();
        freed?.EnableAndPlayAnim(TakesOff.Clip);
        View.Sounds.Play(TakesOff.Sound);

        int flight = (int)(duration * InTheAir);
        Throw(LeapOf(kind), kind == TSpecialBlock.SuperVirus ? LeapCurve : HopCurve, PlaceOf(from), to, flight);
        Await(to, kind, flight);
    }

    public override void VirusSplit(Position virus, Position to, int duration)
    {
        int hatching = (int)(duration * Hatching);
        GameBlock egg = View.Pieces.At(virus)!;
        egg.KeepLook(hatching);
        React(egg, Strains, duration: hatching);
        After(hatching, egg, () => React(egg, Hatches));
        if (to.IsAvailable())
        {
            After(hatching, () => Throw(LeapOf(TSpecialBlock.Virus), FissionCurve, PlaceOf(virus), to, duration - hatching));
            Await(to, TSpecialBlock.Virus, duration);
        }
    }

    public override void VirusRecovered(LogicBlock virus) => React(View.Pieces.Of(virus), Wakes);

    private static string LeapOf(TSpecialBlock kind) => $"{kind}Leap";

    private void Await(Position cell, TSpecialBlock kind, int arrival)
    {
        GameBlock prey = View.Pieces.At(cell)!;
        prey.KeepLook(arrival);
        prey.Tremble(arrival);
        After(arrival, prey, () =>
        {
            if (kind == TSpecialBlock.SuperVirus)
            {
                React(prey, Devours);
            }
            else
            {
                React(prey, Lands, kind == TSpecialBlock.Virus ? GreenSlime : PinkSlime);
            }
        });
    }
}
