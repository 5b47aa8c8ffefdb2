using Game.Board;

namespace Game.IngameUi;

/// <summary>One step of a guided lesson: when it is due, what is said, and what the player has to do.</summary>
public sealed record FtueItem
{
    public const int Opening = 0, Closing = 1;

    /// <summary>In a stage it is due when so many steps are used.</summary>
    public int moveStep { get; init; }

    /// <summary>"dog", the picture of another speaker, or empty for none.</summary>
    public string headImage { get; init; } = "";

    /// <summary>Pages with "@" between them, each the key of a text or else the words themselves.</summary>
    public string dialog { get; init; } = "";

    /// <summary>In fifteenths of the screen's height, from the top.</summary>
    public int dialogPos { get; init; }

    public string pic { get; init; } = "";

    /// <summary>0 to 8 in reading order.</summary>
    public int picturePos { get; init; }

    public Position from { get; init; } = Position.UnAvailablePos;

    public Position to { get; init; } = Position.UnAvailablePos;

    /// <summary>A name, or a path such as "UIStageInfo/PlayBtn".</summary>
    public string pointToSceneObject { get; init; } = "";

    /// <summary>The size of the frame around the object. Without one the object is lifted over the mask.</summary>
    public FtueVector pointArea { get; init; }

    /// <summary>From the object to the middle of its frame.</summary>
    public FtueVector pointAreaPos { get; init; }

    /// <summary>From the object to the hand.</summary>
    public FtueVector point { get; init; }

    /// <summary>Only a click on the object goes on.</summary>
    public bool lockEvent { get; init; }

    public string triggerWindow { get; init; } = "";

    public IReadOnlyList<Position> highlightArea { get; init; } = [];

    /// <summary>As <see cref="FTUEData.hightLightUI"/>.</summary>
    public int highlightType { get; init; }

    /// <summary><see cref="Opening"/> or <see cref="Closing"/>.</summary>
    public int windowAction { get; init; }

    public bool displayPoint { get; init; }

    /// <summary>On the map it is due when this is the newest stage.</summary>
    public int arrivedStage { get; init; }

    /// <summary>What a lifted object does: 0 nothing, 1 grow, 2 move, 3 turn, 4 fade.</summary>
    public int pointToObjAnim { get; init; }

    public DialogType dialogType { get; init; }

    /// <summary>Seconds before it is shown.</summary>
    public float delyTime { get; init; }

    /// <summary>How far <see cref="pointToObjAnim"/> goes.</summary>
    public FtueVector animRange { get; init; }

    /// <summary>On the last step on the map or in a window there: all windows close, and the newest stage's follows.</summary>
    public bool camMoveBackOpenStage { get; init; }

    internal string[] Pages => dialog.Split('@');

    internal bool HasSwap => from.IsAvailable();

    internal bool Points => pointToSceneObject.Length > 0;

    internal bool IsFramed => pointArea != default;

    /// <summary>JSON can put null where the types allow none.</summary>
    internal bool IsWhole => this is { headImage: { }, dialog: { }, pic: { }, pointToSceneObject: { }, triggerWindow: { }, highlightArea: { } };

    /// <summary>A page as a line of a stage's lesson, whose dog, lights and hand show both kinds.</summary>
    internal FTUEData LineOf(int page) => new()
    {
        dialog = Pages[page],
        dialogPos = -1,
        pic = pic.Length > 0 ? pic : FTUEData.None,
        picturePos = picturePos + 1,
        from = from,
        to = to,
        highLightPosList = HasSwap ? [.. highlightArea.Union([from, to])] : highlightArea,
        hightLightUI = highlightType,
    };
}
