/*
 * Stages the meeting of two swapped specials: Combined hides both pieces, darkens the board and
 * picks a light by the kind of pair. Later events work on the Dimming kept in _dimming:
 * EffectStarted sets its end, and the piece, line, beam and flight handlers brighten single cells.
 * A rainbow with another special also leaves _converter and _rainbow, from which SpecialMade draws
 * its beams and which PhaseChanged finishes. Combined has to run before EffectStarted, at the same
 * Now, for the dark to last as long as the effect.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>
/// Two specials swapped together, the event of a stage. The two become one giant on a board that goes dark; their
/// lines, waves and beams come from the shows of the single specials.
/// </summary>
internal sealed class PairShow(GameBlockArea view) : BoardShow(view)
{
    private const string MeetEffect = "PairEffect";
    private const string ShotEffect = "EatColorFlyEffect";
    private const string MeetSound = "Combined";

    /// <summary>All that a rainbow has made goes off together, which is more than one of them.</summary>
    private const string FiringSound = "BigBomb";
    private const string FourWays = "FourWays";
    private const string EightWays = "EightWays";

    /// <summary>How long it is dark for a pair that doesn't hold the board.</summary>
    private const int Moment = 480;
    /// <summary>
    /// Subtracted from a delay in Spare and cut off at zero: a piece that goes after 400 has a
    /// bright cell from 140 on, one that goes after 100 at once.
    /// </summary>
    private const int Foresight = 260;

    /// <summary>Longer than a rainbow can take to convert a full board. It ends when the board goes on.</summary>
    private const int OpenEnd = 30_000;

    private static readonly Curve Bursts = Curve.Parse("0,1.2,14 0.1,2.2,0 0.16,1.9,0 0.34,2.3,0");
    private static readonly Curve QuarterTurn = Curve.Parse("0,-90,1400 0.12,0,0");
    private static readonly Curve Pumps = Curve.Parse("0,1,12 0.18,2.9,0 0.28,2.4,0 0.34,3.2,0 0.46,2.7,0 0.58,2.4,0 0.64,3.2,0 0.8,2.7,0");
    private static readonly Curve ColumnsThenRows = Curve.Parse("0,0,0 0.42,0,0 0.54,-98,0 0.6,-90,0");
    private static readonly Curve Hovers = Curve.Parse("0,1,6 0.16,1.7,0 0.3,1.5,0");

    private Dimming? _dimming;
    /// <summary>
    /// Set only while a conversion runs. It tells EffectStarted to leave the end open, and
    /// PhaseChanged that there is something to finish.
    /// </summary>
    private Giant? _converter;
    private TSpecialEffect _conversion;
    private Position _rainbow;

    private BoardEffects Effects => View.Effects;

    public override void Clear()
    {
        // Forgetting the converter keeps a later phase change from setting off a conversion that
        // was cleared away.
        _dimming = null;
        _converter = null;
    }

    public override void NameContent(ContentNames names)
    {
        names.Pictures.AddRange([FourWays, EightWays]);
        names.Effects.AddRange([MeetEffect, ShotEffect]);
        names.Sounds.AddRange([MeetSound, FiringSound]);
    }

    public override void Combined(TBlockColor pair, Position cell, Position other)
    {
        // Both cells must still hold their pieces here, since pictures, colours and kinds are read
        // from them below.
        GameBlock moved = View.Pieces.At(cell)!;
        GameBlock partner = View.Pieces.At(other)!;
        moved.Visible = partner.Visible = false;
        _dimming = Effects.AddLight(new Dimming(Area, View.Geometry, Moment));
        Effects.AddGridParticleEffect(MeetEffect, MeetSound, cell, color: ColorOf(moved));
        Effects.AddGridParticleEffect(CapsConfig.BombEatEffect, "", other, color: ColorOf(partner));
        // Returning before the rainbow test makes no converter, so EffectStarted gives the dark
        // the effect's own duration and not OpenEnd.
        if (pair == TBlockColor.ColorBomb_ColorBomb)
        {
            return;
        }

        // Asked of the pieces and not of the pair, because either of the two may be the rainbow.
        // It comes before the other cases, as Star takes whatever is left.
        if (IsA(moved, TSpecialBlock.Rainbow) || IsA(partner, TSpecialBlock.Rainbow))
        {
            (GameBlock rainbow, GameBlock special) = IsA(moved, TSpecialBlock.Rainbow) ? (moved, partner) : (partner, moved);
            Convert(rainbow, special);
        }
        else if (pair == TBlockColor.Bomb_LineBomb)
        {
            ThreeLines(cell, IsA(moved, TSpecialBlock.Bomb) ? partner : moved);
        }
        else if (pair == TBlockColor.Bomb_Bomb)
        {
            BigBomb(cell, moved);
        }
        else if (pair == TBlockColor.FlyBomb)
        {
            _dimming.EndAt(Now + EffectTimes.FlyBombCarryShow + Area.Settings.FlyBombFlight);
        }
        else
        {
            Star(cell, eightWays: pair != TBlockColor.LineBomb_LineBomb);
        }
    }

    public override void EffectStarted(TSpecialEffect effect, Position cell, TBlockColor color, int duration)
    {
        _conversion = effect;
        // Start equals Now only for an effect that begins at the very moment of the pair; one that
        // starts later in the chain leaves the dark as it is. With a duration of 900 the end moves
        // from Now + 480 to Now + 900, and with a converter to Now + 30000, until PhaseChanged
        // brings it forward.
        if (_dimming?.Start == Now)
        {
            _dimming.EndAt(Now + (_converter is null ? duration : OpenEnd));
        }
    }

    public override void PieceEating(LogicBlock piece, int delay) => Spare(piece.Cell, delay);

    public override void LineReached(Position cell, int delay) => Spare(cell, delay);

    public override void FlyBombLaunched(Position from, Position to, TSpecialBlock carried, TBlockColor color, int delay, int flight) => _dimming?.Spare(to, Now);

    public override void ColorBeam(Position from, Position to, int delay, int flight, int life) => _dimming?.Spare(to, Now + delay + flight);

    public override void LinesFired(Position cell, bool rows, bool columns, bool big)
    {
        if (big)
        {
            // The strong amount goes first for rows and second for columns alone; a cross with
            // both counts as rows.
            After(150, () => Effects.Camera?.AddShakeCameraEffect(rows ? 0.3f : 0.03f, rows ? 0.03f : 0.3f, 15, 0.5f));
        }
    }

    public override void SpecialMade(LogicBlock piece, SpecialOrigin origin)
    {
        if (origin == SpecialOrigin.RainbowConversion)
        {
            _dimming?.Spare(piece.Cell, Now + BirthShow.Gathering);
            // The beam arrives after one Gathering, when the cell turns bright, and holds for one
            // more before it fades.
            Effects.AddLight(new ColorBeamLight(
                PlaceOf(_rainbow).AsVector2(), PlaceOf(piece.Cell).AsVector2(), BirthShow.Gathering, 2 * BirthShow.Gathering, PieceLooks.ColorOf(piece.color)));
            Effects.AddFlyParticleEffect(ShotEffect, "", _rainbow, piece.Cell, BirthShow.Gathering);
        }
    }

    /// <summary>A conversion is over when the board goes on; all that it made goes off then.</summary>
    public override void PhaseChanged(TGameFlow phase)
    {
        // The effect phase is passed over because the conversion still runs in it. _converter
        // becomes null below, so the finish happens once for each conversion.
        if (_converter is null || phase == TGameFlow.EGameState_EffectTime)
        {
            return;
        }

        _converter.EndAt(Now);
        _dimming?.EndAt(Now + (Moment / 2));
        _converter = null;
        Effects.AddGridParticleEffect(MeetEffect, "", _rainbow, color: PieceLooks.Gold);
        (float amount, float speed, float time) = _conversion switch
        {
            TSpecialEffect.EEatAColorNDXBomb => (0.15f, 15, 0.8f),
            TSpecialEffect.EEatAColorNDBomb => (0.2f, 20, 1),
            TSpecialEffect.EEatAColorNDDir => (0.1f, 15, 0.5f),
            _ => (0, 0, 0),
        };
        if (time > 0)
        {
            View.Sounds.Play(FiringSound);
            Effects.Camera?.AddShakeCameraEffect(amount, amount, speed, time);
        }
    }

    private static bool IsA(GameBlock block, TSpecialBlock special) => block.Piece!.special == special;

    private static Rgba ColorOf(GameBlock block) => PieceLooks.ColorOf(block.Piece!.color);

    /// <summary>A little before its piece bursts, a cell is bright.</summary>
    private void Spare(Position cell, int delay) => _dimming?.Spare(cell, Now + Math.Max(0, delay - Foresight));

    /// <summary>Two lines make a cross, and anything with a cross bomb eight ways.</summary>
    private void Star(Position cell, bool eightWays)
    {
        Effects.AddLight(new Giant(eightWays ? EightWays : FourWays, PlaceOf(cell).AsVector2(), 380, PieceLooks.Gold) { Size = Bursts, Turn = QuarterTurn });
        View.Get<BlastColors>().Bring(cell, PieceLooks.Gold);
        Effects.Camera?.AddForcusEffect(Effects.PointOf(cell), 0.25f, 0.5f, -0.05f, 0.15f);
    }

    private void ThreeLines(Position cell, GameBlock line)
    {
        // The picture is that of EatLineDir0 whichever way the line points, so that
        // ColumnsThenRows turns it from the same position each time.
        string picture = new PieceFace(TSpecialBlock.EatLineDir0, line.Piece!.color).Picture;
        Effects.AddLight(new Giant(picture, PlaceOf(cell).AsVector2(), EffectTimes.EffectAllDirBigTime, ColorOf(line)) { Size = Pumps, Turn = ColumnsThenRows });
        BlastColors colors = View.Get<BlastColors>();
        colors.Bring(cell, ColorOf(line), EffectTimes.EffectAllDirBigTime);
        foreach (TDirection side in GameUitil.Around)
        {
            colors.Bring(cell.GoTo(side), ColorOf(line), EffectTimes.EffectAllDirBigTime);
        }
    }

    private void BigBomb(Position cell, GameBlock moved)
    {
        Effects.AddLight(new Giant(moved.Picture, PlaceOf(cell).AsVector2(), 260, ColorOf(moved)) { Size = Bursts });
        Effects.Camera?.AddShockWavesEffect(Effects.PointOf(cell));
        After(200, () =>
        {
            Effects.Camera?.AddForcusEffect(Effects.PointOf(cell), 0.2f, 0.7f, 0.13f);
            Effects.Camera?.AddShakeCameraEffect(0.15f, 0.15f, 15, 1);
        });
    }

    private void Convert(GameBlock rainbow, GameBlock special)
    {
        // Read from the rainbow's own piece, as it may be at either of the two cells.
        _rainbow = rainbow.Piece!.Cell;
        _converter = Effects.AddLight(new Giant(rainbow.Picture, PlaceOf(_rainbow).AsVector2(), OpenEnd, ColorOf(special))
        {
            Size = Hovers,
            Spin = -420,
            Moons = [special.Picture, special.Picture],
        });
    }
}
