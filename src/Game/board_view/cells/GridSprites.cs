/*
 * Holds the scene objects of one used cell and brings them in line with a CellLook. The
 * constructor makes what the cell always has (floor, outline, ropes, exit), while Show makes the
 * other layers on first need and afterwards only switches them on and off. Every lasting object
 * passes through Keep, which lets Raise and Lower move it and DestoryLayers remove it. Shown reads
 * the look back from the objects themselves, so no second copy of the state can drift from what is
 * on the screen. Tip, flash and leftover lie outside CellLook and have calls of their own.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>The objects that draw one used cell. Each is made when it is first needed, and all go with the cell.</summary>
public sealed class GridSprites
{
    private const string MachineTemplate = "Effects/CreamMaker";
    private const string BushTemplate = "GameElements/3Flower";
    private const string DoorTemplate = "GameElements/RoundDoor";
    private const string BottleTemplate = "GameElements/JetBottle";
    private const string BasketTemplate = "Effects/FruitExit";
    private const string TorchTemplate = "Effects/TorchExit";

    /// <summary>
    /// The depths keep the layers in a fixed order: coat, tip, flash, leftover, blocker.
    /// </summary>
    private const int CoatDepth = 2;
    private const int TipDepth = 4;
    private const int FlashDepth = 5;
    private const int LeftoverDepth = 9;
    private const int BlockerDepth = 20;

    /// <summary>What would fill a coated cell is so much smaller, so that the coat is seen all around it.</summary>
    private const float SizeOnCoat = 0.82f;

    /// <summary>A coat on a belt leaves its edges free.</summary>
    private const float CoatWidthOnBelt = 60;

    private static readonly Vector3 FishMarksPlace = new(0, -26, 0);

    private readonly GameBlockArea _view;
    private readonly CellObjects _objects;
    private readonly Position _cell;
    /// <summary>
    /// Holds hidden objects too, as a layer that is no longer shown is kept for the next time.
    /// </summary>
    private readonly List<Node> _made = [];
    /// <summary>
    /// The clip players of those kept objects that have a child named Body; IsAtRest and FindFault
    /// look only at these and, for rest, at the door.
    /// </summary>
    private readonly List<ClipPlayer> _bodies = [];
    private Sprite? _layer1;
    private Sprite? _layer2;
    private Sprite? _layer4;
    private Sprite? _layer5;
    private Sprite? _layerFlash;
    private Node? _chocoMachine;
    private Node? _bottle;
    private Node? _specialExit;
    private Node? _raised;
    private FlowerFigure? _flowerBg;
    private RoundDoorFigure? _layerDoor;
    private BigGridFigure? _bigGrid;
    private LifeMarks? _fishMarks;

    /// <summary>
    /// The view's Game must be set by now, because the ropes and exits are read from its stage.
    /// </summary>
    internal GridSprites(GameBlockArea view, Position cell)
    {
        _view = view;
        _objects = new CellObjects(view);
        _cell = cell;
        trans = Keep(_objects.Copy("EmptyFloor", cell));
        // Outline and floor go into GameZonePanel, not GridPanel, so Raise does not move them and
        // lays a second floor instead.
        Keep(_objects.Copy("Outline", cell, view.GameZonePanel));
        Keep(LayFloor(view.GameZonePanel));
        InitRopes();
        ProcessSpecialExitSprites();
    }

    /// <summary>The middle of the cell, for what flies from or to it.</summary>
    public Node trans { get; }

    /// <summary>What its objects really show.</summary>
    public CellLook Shown => new()
    {
        Coat = PictureOf(_layer1),
        Blocker = PictureOf(_layer2),
        HasMachine = _chocoMachine is { Active: true },
        Petals = _flowerBg is { Node.Active: true } ? _flowerBg.Petals : null,
        Bottle = _bottle is { Active: true } ? BottleImg.Picture : null,
        Door = _layerDoor is { Node.Active: true } ? _layerDoor.Look : DoorLook.None,
        BigGridLife = _bigGrid is { Node.Active: true } ? _bigGrid.Marks.Left : null,
        FishLeft = _fishMarks is { Node.Active: true } ? _fishMarks.Left : 0,
    };

    /// <summary>How bright the light is that points out its jelly.</summary>
    public float Tip => _layer4?.Alpha ?? 0;

    public float Flash => _layerFlash?.Alpha ?? 0;

    internal static IEnumerable<string> Templates =>
        [MachineTemplate, BushTemplate, DoorTemplate, BottleTemplate, BasketTemplate, TorchTemplate, .. CapsConfig.Instance.BigGridPictures.Values.Select(TemplateOf)];

    internal BigGridFigure? BigGrid => _bigGrid;

    internal FlowerFigure? Flower => _flowerBg;

    /// <summary>
    /// A player counts as busy only if it is both running and playing, so a body that is switched
    /// off does not hold up the board.
    /// </summary>
    internal bool IsAtRest => _layerDoor is not { IsTurning: true } && !_bodies.Exists(static body => body.Running && body.IsPlaying());

    private ReadOnlyStage Stage => _view.Game!.Area.PlayingStageData;

    /// <summary>
    /// May be read only after _bottle has been made.
    /// </summary>
    private Sprite BottleImg => _bottle!.GetBelow<Sprite>()!;

    /// <summary>Lets one of its layers play a clip of the part CellClips, in place of whatever that plays.</summary>
    /// <param name="duration">Milliseconds into which it is fitted; without them it takes its own time.</param>
    public void Play(GridFlag layer, string clip, int duration = 0) => Play(layer switch
    {
        GridFlag.Jelly or GridFlag.JellyDouble or GridFlag.FishBirth => _layer1?.Node,
        GridFlag.ChocolateMachine when _chocoMachine is not null => _chocoMachine,
        GridFlag.Flower => _flowerBg?.Node,
        GridFlag.JetBottle => _bottle,
        GridFlag.RoundDoor => _layerDoor?.Node,
        GridFlag.BigBlock => _bigGrid?.Node,
        GridFlag.FruitExit or GridFlag.Torch => _specialExit,
        _ => _layer2?.Node,
    }, clip, duration);

    public void HurryDoor() => _layerDoor?.Hurry();

    public void LightTorch()
    {
        // Once Fire is active nothing more happens, so a repeated call does not start the
        // particles again.
        if (_specialExit?.Find("Fire") is { Active: false } fire)
        {
            fire.Active = true;
            _specialExit.GetBelow<ParticleEffect>()!.Play();
        }
    }

    /// <summary>Lifts its floor and layers, or only its exit, into a panel of that depth: over the mask of a lesson.</summary>
    public void Raise(int panelDepth, bool onlyExit)
    {
        // Ends an earlier raise first; otherwise its panel would lose its only reference with
        // layers still in it.
        Lower();
        _raised = _view.GridPanel.AddChild("Raised");
        _raised.Add<Panel>().Depth = panelDepth;
        if (!onlyExit)
        {
            // This floor is not passed to Keep: it belongs to the raised panel and goes when that
            // is destroyed.
            LayFloor(_raised);
        }

        // Only layers that exist now are lifted. One that Show makes later is put into GridPanel,
        // under the usual depth.
        foreach (Node layer in _made.Where(layer => layer.Parent == _view.GridPanel && (!onlyExit || layer == _specialExit)))
        {
            layer.SetParent(_raised);
        }
    }

    public void Lower()
    {
        // The layers must leave the panel before it is destroyed, or they would go with it.
        foreach (Node layer in _made.Where(layer => layer.Parent == _raised))
        {
            layer.SetParent(_view.GridPanel);
        }

        _raised?.Destroy();
        _raised = null;
    }

    /// <param name="moves">What is new grows in, and a door takes its time.</param>
    internal void Show(in CellLook look, bool moves)
    {
        // Must be taken before any layer changes, since it is read from the objects; the clips at
        // the end need to know what was there before.
        CellLook before = Shown;
        float size = look.Coat is null ? 1 : SizeOnCoat;
        // Show returns null for a hidden layer, and the assignment after ?. is then skipped
        // together with its right side. That is also why the forced Petals value below is never
        // read when there are no petals.
        Show(ref _layer1, look.Coat, CoatDepth)?.Width = Stage.TransporterToMap.ContainsKey(_cell.ToInt()) ? CoatWidthOnBelt : BoardGeometry.BLOCKWIDTH;
        // A cage keeps the full width even on a coat; other blockers shrink to 0.82 of it.
        Show(ref _layer2, look.Blocker, BlockerDepth)?.Width = BoardGeometry.BLOCKWIDTH * (Stage.CheckFlag(_cell, GridFlag.Cage) ? 1 : size);
        Show(ref _chocoMachine, look.HasMachine, MachineTemplate);
        Show(ref _flowerBg, look.Petals is not null, BushTemplate)?.Petals = look.Petals!.Value;
        _flowerBg?.Node.Scale = new Vector3(size, size, 1);
        Show(ref _layerDoor, look.Door != DoorLook.None, DoorTemplate)?.Show(look.Door, moves);
        if (Show(ref _bottle, look.Bottle is not null, BottleTemplate))
        {
            BottleImg.Picture = look.Bottle!;
        }

        RefreshBigGrid(look.BigGridLife);
        ShowFishMarks(look.FishLeft);
        // This tests only the old look. If the new one has no coat either, the layer is missing or
        // inactive and Play does nothing; the same holds for the blocker below.
        if (moves && before.Coat is null)
        {
            Play(GridFlag.Jelly, "Spread");
        }

        if (moves && before.Blocker is null)
        {
            // Stone has no case of its own in Play and so reaches _layer2, which shows any
            // blocker, chocolate included.
            Play(GridFlag.Stone, Stage.CheckFlag(_cell, GridFlag.Chocolate) ? "ChocolateGrowAnim" : "PopIn");
        }
    }

    internal void ShowTip(float alpha)
    {
        // With alpha 0 no layer is made just to be invisible, but one that exists is still dimmed
        // to 0.
        if (alpha > 0 || _layer4 is not null)
        {
            Show(ref _layer4, Stage.CheckFlag(_cell, GridFlag.JellyDouble) ? "JellyDoubleSpark" : "JellySpark", TipDepth)!.Alpha = alpha;
        }
    }

    internal void ShowFlash(float alpha) => Show(ref _layerFlash, "GridFlash", FlashDepth)!.Alpha = alpha;

    /// <summary>Stands in for a piece that the board has taken already, until something covers it. Null takes it away.</summary>
    internal void ShowLeftover(string? picture) => Show(ref _layer5, picture, LeftoverDepth)?.Node.Scale = Vector3.One;

    /// <summary>
    /// Leaves the layer active when the clip ends; ShowLeftover(null) has to follow, or FindFault
    /// reports it.
    /// </summary>
    internal void SmotherLeftover() => Play(_layer5?.Node, "Smothered", 0);

    /// <summary>
    /// Names the first fault it meets and no others; null means that the cell looks as it should at
    /// rest.
    /// </summary>
    internal string? FindFault() =>
        PictureOf(_layer5) is not null ? "still shows the piece that was there"
        : Flash > 0 ? "is still lit"
        : _bodies.Exists(static body => body.Running && IsOutOfShape(body.Node)) ? "has a layer that is out of shape"
        : null;

    /// <summary>
    /// Call this once for each new object; what is not registered here is neither lifted nor
    /// destroyed with the cell.
    /// </summary>
    internal Node Keep(Node made)
    {
        _made.Add(made);
        if (made.Find<ClipPlayer>("Body") is { } body)
        {
            _bodies.Add(body);
        }

        return made;
    }

    internal void DestoryLayers()
    {
        _made.ForEach(static node => node.Destroy());
        // The raised panel still holds its own floor, which is not in _made.
        _raised?.Destroy();
    }

    private static string TemplateOf(BigGridPicture picture) => $"GameElements/{picture.SpriteName}";

    private static string? PictureOf(Sprite? layer) => layer is { Node.Active: true } ? layer.Picture : null;

    /// <summary>
    /// Adds up the distance from the rest pose: a body scaled to 1.02 on one axis gives 0.02 and
    /// counts as out of shape, while rounding errors below 0.01 pass.
    /// </summary>
    private static bool IsOutOfShape(Node body) =>
        body.Position.Length() + Vector3.Distance(body.Scale, Vector3.One) + Math.Abs(body.Angle) > 0.01f;

    private static void Play(Node? thing, string clip, int duration)
    {
        // A missing or hidden layer, or an empty clip name, leaves everything as it is, including
        // a clip that plays already.
        if (thing is { Active: true } && clip.Length > 0)
        {
            ClipPlayer body = thing.GetBelow<ClipPlayer>()!;
            body.Stop();
            // A clip stopped halfway leaves its body moved, scaled or turned, and parts that the
            // next clip does not touch would stay that way.
            body.Node.Position = Vector3.Zero;
            body.Node.Scale = Vector3.One;
            body.Node.Rotation = Quaternion.Identity;
            body.Play(clip);
            body.FitInto(duration / 1000f);
        }
    }

    private Node LayFloor(Node panel)
    {
        Node floor = _objects.Copy("Floor", _cell, panel);
        // Makes a chequered floor: cell (2, 3) has the sum 5 and gets Grid1, its neighbours get
        // Grid0.
        floor.Get<Sprite>()!.Picture = (_cell.x + _cell.y) % 2 == 0 ? "Grid0" : "Grid1";
        return floor;
    }

    /// <summary>The neighbours draw the ropes of the other two sides.</summary>
    private void InitRopes()
    {
        foreach (TDirection side in (ReadOnlySpan<TDirection>)[TDirection.EDir_Right, TDirection.EDir_Down])
        {
            if (Stage.HasRopes(_cell, side))
            {
                Node rope = Keep(_objects.Copy("Rope", _cell));
                // Half a step from the middle of the cell puts the rope on the border between the
                // two cells.
                rope.Position += BoardGeometry.StepTo(side) / 2;
                rope.Angle = side == TDirection.EDir_Right ? 90 : 0;
            }
        }
    }

    private void ProcessSpecialExitSprites()
    {
        if (Stage.CheckFlag(_cell, GridFlag.FruitExit))
        {
            _specialExit = Keep(_objects.Create(BasketTemplate, _cell));
        }

        if (Stage.CheckFlag(_cell, GridFlag.Torch))
        {
            _specialExit = Keep(_objects.Create(TorchTemplate, _cell));
        }
    }

    private void RefreshBigGrid(int? life)
    {
        // Life is given only at the anchor of a big block, so the other cells that it covers make
        // no figure.
        if (life is not null && _bigGrid is null)
        {
            BigGridData kind = _view.Game!.Area.GetGridData(_cell).bigGridData!;
            BigGridPicture picture = CapsConfig.Instance.BigGridPictures[kind.ID];
            _bigGrid = Keep(_objects.Create(TemplateOf(picture), _cell)).Get<BigGridFigure>()!;
            // Whether the block lies on a coat is decided once, when its figure is made, from all
            // the cells it covers.
            _bigGrid.Cover(kind, picture, isOnCoat: kind.CellsAt(_cell).Any(cell => Stage.CheckFlag(cell, GridFlag.AnyJelly)));
        }

        _bigGrid?.Node.Active = life is not null;
        _bigGrid?.Show(life ?? 0);
    }

    private void ShowFishMarks(int left)
    {
        if (left > 0 && _fishMarks is null)
        {
            _fishMarks = Keep(_objects.Copy("FishMarks", _cell)).Get<LifeMarks>()!;
            _fishMarks.Node.Position += FishMarksPlace;
            // The row is laid once, for the count at that time. Later counts only switch marks:
            // laid for 3 and told 1, it keeps the first one lit.
            _fishMarks.Lay(left);
        }

        _fishMarks?.Node.Active = left > 0;
        _fishMarks?.Left = left;
    }

    /// <returns>The layer, if it is seen now.</returns>
    private Sprite? Show(ref Sprite? layer, string? picture, int depth)
    {
        if (picture is null)
        {
            layer?.Node.Active = false;
            return null;
        }

        // Made once and then reused with another picture and depth, so callers may ask for this
        // each tick.
        layer ??= Keep(_objects.Copy("GridInstance", _cell)).GetBelow<Sprite>()!;
        layer.Picture = picture;
        layer.Depth = depth;
        layer.Node.Active = true;
        return layer;
    }

    private bool Show(ref Node? thing, bool shown, string template)
    {
        // Something that was never shown is not made just to be hidden.
        thing ??= shown ? Keep(_objects.Create(template, _cell)) : null;
        thing?.Active = shown;
        return shown;
    }

    private T? Show<T>(ref T? figure, bool shown, string template)
        where T : Component
    {
        // The ref works on a local node, so a newly made one is remembered only through the
        // component stored in figure; on later calls the node comes back from there.
        Node? thing = figure?.Node;
        return Show(ref thing, shown, template) ? figure ??= thing!.Get<T>() : null;
    }
}
