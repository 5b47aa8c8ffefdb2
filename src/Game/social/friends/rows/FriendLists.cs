using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Social;

/// <summary>The lists of the friends' windows, whose rows stand further apart in one edition.</summary>
internal static class FriendLists
{
    public const int MostRows = 50;

    public static RowList<TRow> Below<TRow>(Node view, Func<Node, TRow> make, float wideStep = 120)
        where TRow : class
    {
        ScrollList list = view.GetBelow<ScrollList>()!;
        if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
        {
            list.Step = new Vector2(0, -wideStep);
        }

        return new RowList<TRow>(list, make);
    }
}
