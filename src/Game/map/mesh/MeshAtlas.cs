using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;

namespace Game.Map;

/// <summary>
/// Shows a picture by its name on a sprite that stands in space, in place of the sprite's own. Switched off it
/// gives that one back. A name that no picture has changes nothing.
/// </summary>
public sealed class MeshAtlas : Component
{
    private static readonly Vector4 WholeLightmap = new(1, 1, 0, 0);

    private string _spriteName = "";
    private Rgba _color = Rgba.White;
    private Vector4 _lightmapScale;
    private string? _original;

    public enum LightmapState
    {
        None,
        Baked,
        Repairing,
    }

    [Names(ContentKind.Picture)]
    public string spriteName
    {
        get => _spriteName;
        set
        {
            _spriteName = value;
            UpdateMesh();
        }
    }

    /// <summary>Whether <see cref="color"/> tints it.</summary>
    public bool colorTint { get; set; }

    public Rgba color
    {
        get => _color;
        set
        {
            _color = value;
            UpdateMesh();
        }
    }

    public bool isValid => Scene.Services.Pictures.Has(_spriteName);

    public LightmapState repairLightmapState { get; set; }

    /// <summary>Scale and offset of its place in a lightmap, as the scene has it. Nothing is drawn from one.</summary>
    public Vector4 PlaceInLightmap { get; set; } = WholeLightmap;

    /// <summary>That place while it is repaired.</summary>
    public Vector4 lightmapScale => _lightmapScale == Vector4.Zero ? WholeLightmap : _lightmapScale;

    /// <summary>All that are baked take their place in the lightmap into their own coordinates.</summary>
    public void RepairMode()
    {
        foreach (MeshAtlas each in AllShown().Where(static each => each.repairLightmapState == LightmapState.Baked))
        {
            (each.repairLightmapState, each._lightmapScale, each.PlaceInLightmap) = (LightmapState.Repairing, each.PlaceInLightmap, WholeLightmap);
        }
    }

    /// <summary>All give it back, and count as baked.</summary>
    public void BakeMode()
    {
        foreach (MeshAtlas each in AllShown())
        {
            if (each.repairLightmapState == LightmapState.Repairing && each.lightmapScale != WholeLightmap)
            {
                (each.PlaceInLightmap, each._lightmapScale) = (each.lightmapScale, WholeLightmap);
            }

            each.repairLightmapState = LightmapState.Baked;
        }
    }

    public Vector2 CalcLightmapUVs(Vector2 uv) =>
        new(lightmapScale.Z + (lightmapScale.X * uv.X), lightmapScale.W + (lightmapScale.Y * uv.Y));

    protected override void OnCreate()
    {
        _original ??= Node.GetOrAdd<Sprite>().Picture;
        UpdateMesh();
    }

    protected override void OnEnable() => UpdateMesh();

    protected override void OnDisable()
    {
        if (!Enabled)
        {
            Node.Get<Sprite>()!.Picture = _original!;
        }
    }

    private void UpdateMesh()
    {
        if (_original is null || !Enabled || Node.Get<Sprite>() is not { } sprite)
        {
            return;
        }

        sprite.Picture = isValid ? _spriteName : sprite.Picture;
        sprite.Color = colorTint ? _color : sprite.Color;
    }

    private IEnumerable<MeshAtlas> AllShown()
    {
        List<MeshAtlas> all = [];
        Scene.Root.CollectBelow(all);
        return all.Where(static each => each.Node.ActiveInTree);
    }
}
