using Game.Board;

namespace Game.IngameUi;

/// <summary>One line of a lesson: what the dog says, what is shown with it, and what the player has to do.</summary>
public sealed record FTUEData
{
    public const string None = "None";

    /// <summary>Values of <see cref="hightLightUI"/> that light more than cells.</summary>
    public const int Goals = 3, Exits = 4;

    public const int DefaultPicturePos = 9;

    public string headImage { get; init; } = "dog";

    /// <summary>Only for those who read the file.</summary>
    public string FTUEName { get; init; } = "";

    /// <summary>The key of a text, or else the words themselves with "_" for a blank.</summary>
    public string dialog { get; init; } = "";

    public string pic { get; init; } = None;

    public Position from { get; init; } = Position.UnAvailablePos;

    public Position to { get; init; } = Position.UnAvailablePos;

    public IReadOnlyList<Position> highLightPosList { get; init; } = [];

    public int hightLightUI { get; init; }

    public int dialogPos { get; init; }

    public int picturePos { get; init; } = DefaultPicturePos;

    public string pointToGameObject { get; init; } = "";

    public string waitForWindow { get; init; } = "";

    /// <summary>The floor and layers of the lit cells stand out of the mask.</summary>
    public bool bHighLightBackground => hightLightUI is 1 or 2;

    /// <summary>Their pieces do.</summary>
    public bool bHighLightBlock => hightLightUI is 0 or 2;

    public bool HasSwap => from.IsAvailable();

    public bool Points => pointToGameObject.Length > 0;
}
