using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// Shows texts, pictures and numbers for as long as somebody draws them anew in each frame under the same id; nothing has
/// to be made or released. Places count from an anchor of the board's camera, with y downward.
/// </summary>
public sealed class UIDrawer
{
    /// <summary>The most elements that are destroyed in one frame.</summary>
    private const int moveDataCapibility = 100;
    private const int PrefabSlots = 10;
    private const int DepthAboveBase = 500;

    private readonly Dictionary<string, UIDrawerData> _drawDataMap = [];
    private readonly List<string> _prefabs = [];
    private readonly Func<UIWindowManager.Anchor, Node> _anchorOf;

    public UIDrawer(Func<UIWindowManager.Anchor, Node> anchorOf)
    {
        Only<UIDrawer>.Set(this);
        _anchorOf = anchorOf;
        fontDefaultPrefabID = AddPrefab("StartObjects/DrawerText");
        spriteDefaultPrefabID = AddPrefab("StartObjects/DrawerSprite");
        numDefaultPrefabID = AddPrefab("StartObjects/DrawerNumber");
    }

    public static UIDrawer Singleton => Only<UIDrawer>.Needed;

    /// <summary>Where the places of new elements count from.</summary>
    public UIWindowManager.Anchor DefaultAnchor { get; set; } = UIWindowManager.Anchor.TopLeft;

    public int CurDepth { get; set; }

    public float CurZ { get; set; }

    public int fontDefaultPrefabID { get; set; }

    public int spriteDefaultPrefabID { get; set; }

    public int numDefaultPrefabID { get; set; }

    /// <summary>Makes a template known, and says under which number.</summary>
    public int AddPrefab(string template)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(_prefabs.Count, PrefabSlots);
        _prefabs.Add(template);
        return _prefabs.Count - 1;
    }

    /// <summary>Draws a text of the game, whose key is also its id.</summary>
    public void DrawText(string stringKeyName, int x, int y, Node? parent, int fontSize) =>
        DrawText(stringKeyName, x, y, Localization.Get(stringKeyName), parent, fontSize);

    public void DrawText(string id, int x, int y, string text, Node? parent, int fontSize) => DrawText(id, x, y, text, fontDefaultPrefabID, parent, fontSize);

    public void DrawText(string id, int x, int y, string text, int labelID, Node? parent, int fontSize)
    {
        UIDrawerData? element = Find(id) ?? CreateWidget(id, labelID);
        element?.Draw(PlaceOf(x, y), parent);
        if (element?.Widget is Label label)
        {
            label.Text = text;
            label.FontSize = fontSize;
            label.Depth = CurDepth + DepthAboveBase;
        }
    }

    public Sprite? DrawSprite(string id, int x, int y, string spriteName, int width = 0, int height = 0, Node? parent = null) =>
        DrawSprite(id, x, y, spriteName, spriteDefaultPrefabID, width, height, parent);

    /// <summary>Picture and size count only at the first draw; 0 by 0 is the picture's own size.</summary>
    public Sprite? DrawSprite(string id, int x, int y, string spriteName, int prefabID, int width, int height, Node? parent)
    {
        UIDrawerData? element = Find(id) ?? CreateSprite(id, spriteName, prefabID, width, height);
        element?.Draw(PlaceOf(x, y), parent);
        var sprite = element?.Widget as Sprite;
        sprite?.Depth = CurDepth + DepthAboveBase;
        return sprite;
    }

    /// <param name="maxIntLenth">Places before the point; higher digits are cut off.</param>
    /// <param name="floatLenth">Places behind it.</param>
    public void DrawNumber(string id, int x, int y, float numberValue, string imageNameStart, float xInterval, int maxIntLenth, int floatLenth = 0)
    {
        UIDrawerData? element = Find(id) ?? CreateNumber(id, imageNameStart, xInterval, maxIntLenth, floatLenth);
        element?.Draw(PlaceOf(x, y), parent: null);
        element?.ShowNumber(numberValue, maxIntLenth, CurDepth);
    }

    public void DestoryObj(string id)
    {
        if (_drawDataMap.Remove(id, out UIDrawerData? element))
        {
            element.Node.Destroy();
        }
        else
        {
            Log.Warning($"Remove an not exist obj id = {id}");
        }
    }

    /// <summary>Once a frame, after the draws: what wasn't drawn goes.</summary>
    public void Update()
    {
        int destroyed = 0;
        foreach ((string id, UIDrawerData element) in _drawDataMap)
        {
            if (!element.Update() && destroyed++ < moveDataCapibility)
            {
                DestoryObj(id);
            }
        }
    }

    private Vector3 PlaceOf(int x, int y) => new(x, -y, CurZ);

    /// <summary>One that went with its parent is made anew.</summary>
    private UIDrawerData? Find(string id) => _drawDataMap.GetValueOrDefault(id) is { Node.Destroyed: false } element ? element : null;

    private UIDrawerData? CreateSprite(string id, string spriteName, int prefabID, int width, int height)
    {
        UIDrawerData? element = CreateWidget(id, prefabID);
        if (element?.Widget is Sprite sprite)
        {
            FlyObj.Dress(sprite, spriteName, new Vector2(width, height));
        }

        return element;
    }

    private UIDrawerData? CreateNumber(string id, string imageNameStart, float xInterval, int maxIntLenth, int floatLenth)
    {
        UIDrawerData? element = CreateWidget(id, numDefaultPrefabID);
        element?.MakeDigits(imageNameStart, (int)xInterval, maxIntLenth + (floatLenth > 0 ? floatLenth + 1 : 0));
        return element;
    }

    private UIDrawerData? CreateWidget(string id, int prefabID)
    {
        if (_prefabs.ElementAtOrDefault(prefabID) is not { } template || ResourceManager.Singleton.Create(template, _anchorOf(DefaultAnchor)) is not { } node)
        {
            Log.Error($"Use Undefine PrefabID : {prefabID} When Draw {id}");
            return null;
        }

        var element = new UIDrawerData(node);
        _drawDataMap[id] = element;
        element.Show();
        return element;
    }
}
