using Engine.Device;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Pictures;
using Engine.Sound;
using Engine.Ui;
using Foundation;

namespace Engine;

/// <summary>
/// What the objects of a scene share. Made once at start-up and handed in, so that a test has its own.
/// </summary>
public sealed class Services
{
    public required Clock Clock { get; init; }

    public required Workers Workers { get; init; }

    /// <summary>Chance that only changes how things look; what it gives must never reach the rules.</summary>
    public MyRandom LooksRandom { get; init; } = new(1);

    public DesignScreen Screen { get; init; } = new();

    public PageTable Pages { get; init; } = new();

    public PictureTable Pictures { get; init; } = new(new Dictionary<string, Picture>());

    public LoosePictures LoosePictures { get; } = new();

    public Texts Texts { get; init; } = new();

    public FontTable Fonts { get; init; } = new();

    /// <summary>Without one, nothing is heard.</summary>
    public SoundPlayer? Sounds { get; init; }

    /// <summary>None where nothing is drawn.</summary>
    public IWindow? Window { get; init; }

    /// <summary>The window's mouse and keyboard, or what a script does in their place.</summary>
    public IInputDevice Input { get; init; } = new InputQueue();

    /// <summary>Not kept with the fonts, which games may share: a letter knows its page by a number of these <see cref="Pages"/>.</summary>
    internal GlyphPages Glyphs => field ??= new GlyphPages(Pages, Workers);
}
