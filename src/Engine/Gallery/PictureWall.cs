using System.Numerics;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Gallery;

/// <summary>
/// All pictures, so that each can be looked at on the screen that it was made for. A place holds a sprite with
/// a label below it.
/// </summary>
public sealed class PictureWall : Wall<Picture>
{
    /// <summary>Only pictures whose page begins with this.</summary>
    public string Pages { get; set; } = "";

    /// <summary>The largest that a picture may be; larger ones are shown smaller.</summary>
    public Vector2 Largest { get; set; } = new(96, 96);

    protected override IEnumerable<Picture> FindAll() => Scene.Services.Pictures.All
        .Where(picture => picture.Page!.Name.StartsWith(Pages, StringComparison.Ordinal))
        .DistinctBy(picture => (picture.Page, picture.Area));

    protected override void Show(Node place, Picture picture)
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
