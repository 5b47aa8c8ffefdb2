using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Pictures;

/// <summary>
/// Fills the list on its object with all the pictures there are, so that each can be looked at on the screen
/// that it was made for. A row holds objects with a sprite, each with a label below it.
/// </summary>
public sealed class PictureWall : Component
{
    private readonly List<Picture> _pictures = [];

    /// <summary>Only pictures whose page begins with this.</summary>
    public string Pages { get; set; } = "";

    /// <summary>The largest that a picture may be; larger ones are shown smaller.</summary>
    public Vector2 Largest { get; set; } = new(96, 96);

    protected override void OnCreate()
    {
        _pictures.AddRange(Scene.Services.Pictures.All
            .Where(picture => picture.Page!.Name.StartsWith(Pages, StringComparison.Ordinal))
            .DistinctBy(picture => (picture.Page, picture.Area)));
        if (Node.Get<ScrollList>() is { Row: { } row } list)
        {
            int columns = row.Children.Count;
            list.Show((_pictures.Count + columns - 1) / columns, (node, index) => Fill(node, index * columns));
        }
    }

    private void Fill(Node row, int first)
    {
        for (int i = 0; i < row.Children.Count; i++)
        {
            Node place = row.Children[i];
            place.Active = first + i < _pictures.Count;
            if (place.Active)
            {
                Show(place, _pictures[first + i]);
            }
        }
    }

    private void Show(Node place, Picture picture)
    {
        float scale = Math.Min(1, Math.Min(Largest.X / picture.Width, Largest.Y / picture.Height));
        if (place.GetBelow<Sprite>() is { } sprite)
        {
            sprite.Picture = picture.Name;
            sprite.Width = picture.Width * scale;
            sprite.Height = picture.Height * scale;
        }

        place.GetBelow<Label>()?.Write(picture.Name);
    }
}
