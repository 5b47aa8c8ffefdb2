/*
 * Builds one piece out of a copied node tree and turns a face into what is seen of it. The
 * constructor finds the parts by name and ends in Reset, which leaves the figure invisible and
 * ready to be used again. Looks change through Dress: it stores the face, takes picture names from
 * the wardrobe, then sets eyes, countdown and rainbow, which read the stored face. Depth reaches
 * the widgets through one shared list, while cutting is done by the panel alone and so doesn't
 * depend on the face.
 */
using System.Globalization;
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// The objects that draw one piece, a copy of GameElements/BlockInstance. Its panel stays at the board's origin, so that
/// it can cut off the whole piece, with eyes and digits, at the edge of a cell.
/// </summary>
internal sealed class PieceFigure
{
    public const int RestingDepth = 10;

    /// <summary>Over all that stands in the cells.</summary>
    public const int FlyingDepth = 45;

    /// <summary>A time bomb throbs from this count down.</summary>
    private const int Urgent = 3;
    private const float SizeInBubble = 38;
    /// <summary>
    /// Side of the square that stays visible when the piece is cut. Half of it lies between the cut
    /// and the middle of the square, so only the edge at the cut matters on a board smaller than
    /// this.
    /// </summary>
    private const float Beyond = 2000;

    private static readonly Rgba UrgentColor = Rgba.Parse("#ffd84a");

    private readonly Panel _panel;
    private readonly ClipPlayer _throb;
    private readonly Sprite _blockSprite;
    private readonly Sprite _addColorSprite;
    private readonly Sprite _frontImg;
    private readonly Label _hp;
    private readonly FramedSprite _eyeAnim;
    private readonly Node _megrim;
    private readonly Node _timeBombWaringEffect;
    private readonly Node _colorBomb;
    private readonly Wardrobe _wardrobe;
    /// <summary>
    /// The widgets that share one depth. The rainbow's join when it is first copied.
    /// </summary>
    private readonly List<Widget> _widgets = [];
    /// <summary>
    /// Null until the figure first wears a rainbow face; afterwards it is kept and only switched on
    /// and off.
    /// </summary>
    private Node? _rainbow;

    public PieceFigure(Node capInstance, Node colorBomb, Wardrobe wardrobe)
    {
        Node root = capInstance.Copy();
        _colorBomb = colorBomb;
        _wardrobe = wardrobe;
        _panel = root.Get<Panel>()!;
        Node = root.Find("Piece")!;
        Animation = root.Find<ClipPlayer>("Block")!;
        _throb = root.Find<ClipPlayer>("Look")!;
        _blockSprite = root.Find<Sprite>("Body")!;
        _addColorSprite = root.Find<Sprite>("AddColor")!;
        _frontImg = root.Find<Sprite>("FrontImg")!;
        _hp = root.Find<Label>("HP")!;
        _eyeAnim = root.Find<FramedSprite>("Eye")!;
        _megrim = root.Find("Megrim")!;
        _timeBombWaringEffect = root.Find("BombWarning")!;
        // Has to come before Reset, which hands the resting depth to what is in this list.
        root.CollectBelow(_widgets);
        root.Active = true;
        Reset();
    }

    /// <summary>What is moved over the board; clips move what is below it.</summary>
    public Node Node { get; }

    /// <summary>
    /// Clips on the Block node. The throb of a time bomb has its own player, so StopAnim doesn't
    /// end it.
    /// </summary>
    public ClipPlayer Animation { get; }

    public PieceFace Face { get; private set; }

    public string Picture => _blockSprite.Picture;

    public bool IsCut => _panel.Clip;

    public float Alpha
    {
        get => _panel.Alpha;
        set => _panel.Alpha = value;
    }

    /// <summary>How much it shines, 0 to 1.</summary>
    public float Glint
    {
        get => _addColorSprite.Alpha;
        set => _addColorSprite.Alpha = value;
    }

    public bool DisplayHp
    {
        set => _hp.Alpha = value ? 1 : 0;
    }

    public int PanelDepth
    {
        get => _panel.Depth;
        set => _panel.Depth = value;
    }

    public int Depth
    {
        // The body can speak for the rest, since the setter gives them all the same value.
        get => _blockSprite.Depth;
        set
        {
            foreach (Widget widget in _widgets)
            {
                widget.Depth = value;
            }
        }
    }

    /// <summary>Out of sight, and as it was made.</summary>
    public void Reset()
    {
        Alpha = 0;
        Glint = 0;
        Depth = RestingDepth;
        Node.Scale = Vector3.One;
        Uncut();
        StopAnim();
        Dress(default);
    }

    /// <summary>
    /// Sets the pose back after stopping, so that a clip broken off halfway leaves no offset, size
    /// or turn behind. Node, which holds the place on the board, is left alone.
    /// </summary>
    public void StopAnim()
    {
        Animation.Stop();
        Node block = Animation.Node;
        block.Position = Vector3.Zero;
        block.Scale = Vector3.One;
        block.Rotation = Quaternion.Identity;
        block.Jump();
    }

    public void Dress(PieceFace face)
    {
        // Must be stored before the Show methods run, as they read Face for dizziness, special and
        // number.
        Face = face;
        PiecePictures pictures = _wardrobe.For(face);
        _blockSprite.Picture = pictures.Body;
        _addColorSprite.Picture = pictures.Glint;
        _frontImg.Picture = pictures.Bubble;
        _blockSprite.Width = _addColorSprite.Width = pictures.Bubble.Length > 0 ? SizeInBubble : BoardGeometry.BLOCKWIDTH;
        ShowEyes(pictures.Eyes);
        ShowCountDown();
        ShowRainbow(face.Special == TSpecialBlock.Rainbow);
    }

    /// <summary>A virus blinks once; a dizzy one rolls its eyes all the time.</summary>
    public void Wink()
    {
        // A blink under way isn't started over, and a dizzy face is left to its loop.
        if (Face is { HasEyes: true, IsDizzy: false } && !_eyeAnim.IsPlaying)
        {
            _eyeAnim.ResetToBeginningPos();
        }
    }

    /// <summary>Hides what reaches over a height of the board.</summary>
    public void ShowBelow(float edge) => Cut(edge - (Beyond / 2));

    public void ShowAbove(float edge) => Cut(edge + (Beyond / 2));

    public void Uncut() => _panel.Clip = false;

    /// <summary>
    /// Takes the middle of the visible square, not the cut. For a cut at 100, ShowBelow passes
    /// -900, which leaves -1900 to 100 in sight; ShowAbove passes 1100, which leaves 100 to 2100.
    /// </summary>
    private void Cut(float middle)
    {
        _panel.Clip = true;
        _panel.ClipSize = new Vector2(Beyond);
        _panel.ClipCenter = new Vector2(0, middle);
        _panel.Node.Jump();
    }

    /// <summary>
    /// An empty prefix means a face without eyes: their node is switched off and its last pictures
    /// stay unused.
    /// </summary>
    private void ShowEyes(string prefix)
    {
        _megrim.Active = Face.IsDizzy;
        _eyeAnim.Node.Active = prefix.Length > 0;
        if (prefix.Length > 0)
        {
            _eyeAnim.Prefix = prefix;
            _eyeAnim.Node.Get<Sprite>()!.Picture = _eyeAnim.DefaultSprite = $"{prefix}1";
            _eyeAnim.Loop = Face.IsDizzy;
            // With four frames, a dizzy roll takes a second and a blink 0.4 seconds.
            _eyeAnim.FrameRate = Face.IsDizzy ? 4 : 10;
            _eyeAnim.CurFrame = _eyeAnim.FrameCount;
        }
    }

    private void ShowCountDown()
    {
        bool counts = Face.Special == TSpecialBlock.TimeBomb;
        _hp.Node.Active = counts;
        // At 4 the digits are white and still; at 3 the warning, the yellow and the throb set in
        // together.
        _timeBombWaringEffect.Active = counts && Face.Number <= Urgent;
        _hp.Color = _timeBombWaringEffect.Active ? UrgentColor : Rgba.White;
        if (_timeBombWaringEffect.Active)
        {
            _throb.Play("Throb");
        }
        else
        {
            _throb.Stop();
            // Without this, a figure whose throb is stopped in mid-swing would keep that size for
            // its next face.
            _throb.Node.Scale = Vector3.One;
        }

        if (counts)
        {
            // A count below zero is shown as 0.
            _hp.Text = Math.Max(0, Face.Number).ToString(CultureInfo.InvariantCulture);
        }
    }

    private void ShowRainbow(bool shown)
    {
        if (shown && _rainbow is null)
        {
            // Hung below the throb's node, so that it moves with the rest of the look.
            _rainbow = _colorBomb.Copy(_throb.Node);
            _rainbow.SiblingIndex = 0;
            _rainbow.CollectBelow(_widgets);
            // Not idle: the getter reads the body's depth, and the setter passes it on to the
            // widgets just collected, which still have the depth of the template.
            Depth = Depth;
        }

        _rainbow?.Active = shown;
        // Hidden by alpha only, so Picture still names the body of a rainbow piece.
        _blockSprite.Alpha = shown ? 0 : 1;
    }
}
