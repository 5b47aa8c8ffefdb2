using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Templates;
using Engine.Ui;

namespace Game.Map;

/// <summary>Shows one picture many times: ground, roads and brooks are too large to be pictures themselves.</summary>
public abstract class Stamps : Widget
{
    private string _picture = "";

    [Names(ContentKind.Picture)]
    public string Picture
    {
        get => _picture;
        set => Set(ref _picture, value);
    }

    protected Picture Shown => Scene.Services.Pictures.Find(_picture);

    /// <param name="inset">Pixels left out at the picture's edges, where the page's next picture would shine through.</param>
    protected void Stamp(QuadList quads, Vector2 min, Vector2 max, float turn = 0, float inset = 0)
    {
        if (Shown is not { Page: { } page, Area: var area })
        {
            return;
        }

        var pageSize = new Vector2(page.Width, page.Height);
        ref Quad quad = ref quads.Add();
        quad.Min = min;
        quad.Max = max;
        quad.Turn = turn;
        quad.UvMin = new Vector2(area.X + inset, area.Y + inset) / pageSize;
        quad.UvMax = new Vector2(area.X + area.Width - inset, area.Y + area.Height - inset) / pageSize;
        quad.Top = quad.Bottom = Color with { A = 255 };
        quad.Page = Scene.Services.Pages.Add(page);
    }
}
