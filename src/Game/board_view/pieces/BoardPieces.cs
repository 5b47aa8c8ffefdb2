using Engine.Scenes;
using Engine.Ui;
using Game.Board;

namespace Game.BoardView;

/// <summary>Keeps a <see cref="GameBlock"/> for every piece of the game, and lets them fall and land.</summary>
public sealed class BoardPieces : BoardShow
{
    private const int DropSoundGap = 200;
    private const int NutDropSoundGap = 1000;

    private readonly List<GameBlock> _blocks = [];
    private readonly Node _capInstance;
    private readonly Node _colorBomb;
    private readonly Wardrobe _wardrobe = new();
    private readonly Mirrors _mirrors;
    private int _nextDropSound;
    private int _nextNutDropSound;

    internal BoardPieces(GameBlockArea view)
        : base(view)
    {
        _capInstance = view.CapsPool.Find("BlockInstance")!;
        _colorBomb = view.CapsPool.Find("Rainbow")!;
        _mirrors = new Mirrors(MakeFigure);
    }

    /// <summary>Time bombs show their digits. A stage hides them until its opening is over.</summary>
    public bool DisplayHp { get; set; } = true;

    public override bool IsAtRest => _blocks.TrueForAll(static block => block.Piece is null || block.IsAtRest);

    /// <summary>Also in the call that frees the piece, though the block is blank by then.</summary>
    public GameBlock Of(LogicBlock piece) => _blocks[piece.Number];

    /// <summary>None for an empty cell, and for one outside of the board.</summary>
    public GameBlock? At(Position cell) => GameArea.CheckPosAvailable(cell) && Area.GetBlock(cell) is { } piece ? Of(piece) : null;

    public override void Begin()
    {
        _wardrobe.FestiveColor = BoardNames.FestiveColor;
        _nextDropSound = 0;
        _nextNutDropSound = 0;
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { } piece)
            {
                PieceMade(piece);
            }
        }

        Tick();
    }

    public override void Tick()
    {
        foreach (GameBlock block in _blocks)
        {
            if (block.Piece is not null)
            {
                block.Update();
            }
        }
    }

    public override void Clear() => _blocks.ForEach(Free);

    public override string? FindFault()
    {
        int pieces = 0;
        foreach (Position cell in Area.Range)
        {
            if (At(cell) is { } block)
            {
                pieces++;
                if ((block.Piece is null ? "isn't shown" : block.FindFault()) is { } fault)
                {
                    return $"the piece at {cell} {fault}";
                }
            }
        }

        return _blocks.Count(block => block.Piece is not null) > pieces ? "a piece is shown that has left"
            : _mirrors.Lent > 0 ? "a mirror is still lent"
            : null;
    }

    public override void PieceMade(LogicBlock piece)
    {
        while (_blocks.Count <= piece.Number)
        {
            _blocks.Add(new GameBlock(View, MakeFigure(), _mirrors));
        }

        Of(piece).Take(piece);
    }

    public override void PieceFreed(LogicBlock piece) => Free(Of(piece));

    /// <summary>What changes in place stays, and has to be seen again.</summary>
    public override void PieceEaten(LogicBlock piece) => Of(piece).StopAnim();

    public override void PieceLanded(LogicBlock piece)
    {
        Of(piece).EmitAttachedParticle();

        // What a belt has put down has not fallen.
        if (piece.droppingFrom == piece.Cell)
        {
            return;
        }

        if (piece.special == TSpecialBlock.Nut)
        {
            Of(piece).EnableAndPlayAnim(GameBlock.NutLanding);
            PlayNutDropSound();
        }
        else
        {
            Of(piece).EnableAndPlayAnim(GameBlock.Landing);
            PlayDropSound();
        }
    }

    public override void TimeBombTicked(LogicBlock piece)
    {
        if (!piece.IsEating())
        {
            Of(piece).EnableAndPlayAnim("TimeBombTick");
        }
    }

    public override void PiecePassedPortal(LogicBlock piece, Position from)
    {
        Of(piece).StopAnim();
        Of(piece).Passage.Begin(from, piece.Cell);
    }

    public override void NameContent(ContentNames names)
    {
        names.Clips.AddRange(GameBlock.Landing, GameBlock.NutLanding, "TimeBombTick");
        names.Sounds.AddRange("Drop", "DiamonDrop");
        names.Effects.Add(GameBlock.BeeDrops);
        names.Pictures.AddRange(PiecePictures.All());
    }

    private void PlayDropSound() => PlayUnlessJustHeard("Drop", ref _nextDropSound, DropSoundGap);

    private void PlayNutDropSound() => PlayUnlessJustHeard("DiamonDrop", ref _nextNutDropSound, NutDropSoundGap);

    private void PlayUnlessJustHeard(string sound, ref int next, int gap)
    {
        if (Now > next)
        {
            next = Now + gap;
            View.Sounds.Play(sound);
        }
    }

    private void Free(GameBlock block)
    {
        block.Reset();
        block.PanelDepth = _capInstance.Get<Panel>()!.Depth;
    }

    private PieceFigure MakeFigure() => new(_capInstance, _colorBomb, _wardrobe);
}
