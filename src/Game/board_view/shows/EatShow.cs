/*
 * Chooses and plays the ending of a piece when its eating starts. PieceLook notes beforehand how
 * each piece is taken, ComboGrew how far the chain has come, and EffectStarted whether a flame is
 * at work. PieceEatStarted then reads this state through EndingOf, so these calls must come before
 * it to have any effect. The ending supplies the clip, the particles and the sound.
 */
using Engine.Drawing;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>How a piece goes that is no obstacle: by a match, by a special, or as a special itself.</summary>
internal sealed class EatShow(GameBlockArea view) : BoardShow(view)
{
    private const string ChainEffect = "ChainEffect";

    /// <summary>After so many matches a chain gets no brighter.</summary>
    private const int BrightestLink = 6;

    private static readonly Reaction Matched = new(CapsConfig.EatEffect, "Eat", CapsConfig.EatAnim);
    private static readonly Reaction Merged = new("", Clip: "MergeAnim");
    private static readonly Reaction Blasted = new(CapsConfig.BombEatEffect, Clip: "BurstAnim");
    private static readonly Reaction Dissolved = new(CapsConfig.RainbowEatEffect, Clip: "BurstAnim");
    private static readonly Reaction Burnt = new("BurnEffect", Clip: "BurstAnim");
    private static readonly Reaction Launched = new("TakeOffEffect", Clip: "VanishAnim");
    private static readonly Reaction Column = new("", Clip: CapsConfig.LineEatDir0Anim);
    private static readonly Reaction Row = new("", Clip: CapsConfig.LineEatDir1Anim);
    private static readonly Reaction Exploded = new("", Clip: CapsConfig.BombEatAnim);
    private static readonly Reaction Spent = new("", Clip: CapsConfig.RainbowEatAnim);

    private readonly Dictionary<LogicBlock, EatLook> _looks = [];
    private int _link;

    /// <summary>To the board a flame on its torch is a rainbow.</summary>
    private bool _burns;

    public override void Clear()
    {
        _looks.Clear();
        _link = 0;
        _burns = false;
    }

    public override void NameContent(ContentNames names)
    {
        names.Effects.Add(ChainEffect);
        names.AddForPieces(Matched, Merged, Blasted, Dissolved, Burnt, Launched, Column, Row, Exploded, Spent);
    }

    public override void PieceLook(LogicBlock piece, EatLook look)
    {
        // None leaves an earlier look in place; any other look replaces it.
        if (look != EatLook.None)
        {
            _looks[piece] = look;
        }
    }

    /// <summary>
    /// Without this the old look would also decide the next ending of the same object, and the
    /// dictionary would hold it until Clear.
    /// </summary>
    public override void PieceFreed(LogicBlock piece) => _looks.Remove(piece);

    /// <summary>
    /// Counts from zero: combo 1 gives 0, which means no chain effect, and combo 6 or more gives 5.
    /// </summary>
    public override void ComboGrew(int combo) => _link = Math.Min(combo, BrightestLink) - 1;

    /// <summary>
    /// Any other effect that starts turns the burning off again, as does the end of the turn.
    /// </summary>
    public override void EffectStarted(TSpecialEffect effect, Position cell, TBlockColor color, int duration) => _burns = effect == TSpecialEffect.EEatAllByFlame;

    public override void TurnEnded(ScoreState move) => _burns = false;

    public override void PieceEatStarted(LogicBlock piece)
    {
        GameBlock block = View.Pieces.Of(piece);
        // A piece that ItemShow has drawn away is hidden, and so gets no second ending here.
        if (block.Visible && !ObstacleLooks.HasOwnEnd(piece.special))
        {
            PlayEatEffect(block, piece);
        }
    }

    private void PlayEatEffect(GameBlock block, LogicBlock piece)
    {
        Reaction ending = EndingOf(piece);
        Rgba color = PieceLooks.ColorOf(piece.color);
        block.Tremble(0);
        block.Glint();
        block.PlayEat(ending.Clip);
        View.Effects.AddGridParticleEffect(ending.Effect, ending.Sound, piece.Cell, color: color);
        if (ending == Matched && _link > 0)
        {
            // Combo 2 gives 1/5 = 0.2, so alpha 0.56 and scale 0.9; combo 6 gives 1, so alpha 1
            // and scale 1.3.
            float brightness = _link / (BrightestLink - 1f);
            View.Effects.AddGridParticleEffect(ChainEffect, "", piece.Cell, color: color.WithAlpha(0.45f + (0.55f * brightness)), scale: 0.8f + (0.5f * brightness));
        }
    }

    /// <summary>
    /// The order of the arms matters. A FlyBomb takes off whatever its look, and Own is tested
    /// before the kinds of taking. A piece without a noted look counts as matched.
    /// </summary>
    private Reaction EndingOf(LogicBlock piece) => (_looks.GetValueOrDefault(piece, EatLook.Match), piece.special) switch
    {
        (_, TSpecialBlock.FlyBomb) => Launched,
        (EatLook.Own, TSpecialBlock.EatLineDir0) => Column,
        (EatLook.Own, TSpecialBlock.EatLineDir1) => Row,
        (EatLook.Own, _) => Exploded,
        (_, TSpecialBlock.Rainbow) => Spent,
        (EatLook.Match, _) => Matched,
        (EatLook.IntoSpecial, _) => Merged,
        (EatLook.ByRainbow, _) => _burns ? Burnt : Dissolved,
        _ => Blasted,
    };
}
