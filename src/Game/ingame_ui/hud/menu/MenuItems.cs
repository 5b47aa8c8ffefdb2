using System.Numerics;
using Engine.Touch;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>The buttons of the main menu. They spring up from the main button into a column without gaps.</summary>
internal sealed class MenuItems
{
    private const float First = 104;
    private const float Step = 96;

    /// <summary>Where a button can be pressed: its name too, if it says that.</summary>
    private static readonly (Vector2 Size, Vector2 Center) ReachWithName = (new(290, 92), new(100, 0));
    private static readonly (Vector2 Size, Vector2 Center) ReachOfPicture = (new(90, 92), Vector2.Zero);

    private static readonly string[] AllNames = ["OutBtn", "HelpBtn", "MusicBtn", "SoundBtn", "SettingBtn", "ArchivementBtn", "BagBtn"];

    private readonly UIHud _hud;
    private readonly HudSlide[] _all;

    public MenuItems(UIHud hud)
    {
        _hud = hud;
        _all = Array.ConvertAll(AllNames, hud.Get<HudSlide>);
        Array.ForEach(_all, static item => item.HideAtOnce());
    }

    /// <summary>Those that are out, from the bottom.</summary>
    public IEnumerable<string> Names => _all.Where(static item => item.IsIn).Select(static item => item.Node.Name);

    public bool IsMoving => Array.Exists(_all, static item => item.IsMoving);

    public static Vector3 PlaceOf(int slot) => new(0, First + (Step * slot), 0);

    /// <param name="names">From the bottom.</param>
    /// <param name="usable">They take a finger and say what they are.</param>
    public void Unfold(string[] names, bool usable)
    {
        foreach (HudSlide item in _all)
        {
            int slot = Array.IndexOf(names, item.Node.Name);
            if (slot >= 0)
            {
                item.SetWay(Vector3.Zero, PlaceOf(slot));
                item.Node.Get<Button>()!.Enabled = item.Node.Find("Caption")!.Active = usable;
                BoxCollider reach = item.Node.Get<BoxCollider>()!;
                (reach.Size, reach.Center) = usable ? ReachWithName : ReachOfPicture;
            }

            item.Show(slot >= 0);
        }

        _hud.RefreshColliders();
    }

    public void Fold() => Unfold([], usable: false);
}
