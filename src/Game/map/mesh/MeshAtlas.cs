using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;

namespace Game.Map;

/// <summary>
/// Shows a picture by its name on a sprite that stands in space, in place of the sprite's own, moved, scaled and tinted
/// as it says. Switched off it gives the sprite back as it was. All pictures share one name space, so there is no atlas to choose.
/// </summary>
public sealed class MeshAtlas : Component
{
    private static readonly Vector4 WholeLightmap = new(1, 1, 0, 0);

    private string _spriteName = "";
    private Rgba _color = Rgba.White;
    private int _colorTintState;
    private Vector2 _pivot;
    private Vector2 _scale = Vector2.One;
    private Vector4 _lightmapScale;

    /// <summary>Taken once, and handed on to copies, whose sprite is no longer its own.</summary>
    private (string Picture, Rgba Color)? _original;

    public enum LightmapState
    {
        None,
        Baked,
        Repairing,
    }

    /// <summary>The empty name, and one that no picture has, leave what is shown.</summary>
    [Names(ContentKind.Picture)]
    public string spriteName
    {
        get => _spriteName;
        set => Change(ref _spriteName, value ?? "");
    }

    /// <summary>Above 0, <see cref="color"/> tints it.</summary>
    public int colorTintState
    {
        get => _colorTintState;
        set => Change(ref _colorTintState, value);
    }

    public Rgba color
    {
        get => _color;
        set => Change(ref _color, value);
    }

    /// <summary>Is added to each corner before it is scaled.</summary>
    public Vector2 pivot
    {
        get => _pivot;
        set => Change(ref _pivot, value);
    }

    public Vector2 scale
    {
        get => _scale;
        set => Change(ref _scale, value);
    }

    public bool isValid => GetAtlasSprite() is not null;

    public LightmapState repairLightmapState { get; set; }

    /// <summary>Scale and offset of its place in a lightmap, as the scene has it. Nothing is drawn from one.</summary>
    public Vector4 PlaceInLightmap { get; set; } = WholeLightmap;

    /// <summary>That place while it is repaired.</summary>
    public Vector4 lightmapScale => _lightmapScale == Vector4.Zero ? WholeLightmap : _lightmapScale;

    public Picture? GetAtlasSprite() => Scene.Services.Pictures.Has(_spriteName) ? Scene.Services.Pictures.Find(_spriteName) : null;

    public void SetAtlasSprite(Picture? sprite) => spriteName = sprite?.Name ?? _spriteName;

    public void UpdateMesh()
    {
        if (Enabled)
        {
            EnableMesh();
        }
        else
        {
            DisableMesh();
        }
    }

    public void EnableMesh()
    {
        if (_original is { } original && Node.Get<Sprite>() is { } sprite)
        {
            sprite.Picture = GetAtlasSprite()?.Name ?? sprite.Picture;
            sprite.Color = _colorTintState > 0 ? _color : original.Color.WithAlpha(sprite.Alpha);
            sprite.Shift = _pivot;
            sprite.Zoom = _scale;
        }
    }

    public void DisableMesh()
    {
        if (_original is { } original && Node.Get<Sprite>() is { } sprite)
        {
            sprite.Picture = original.Picture;
            sprite.Color = original.Color;
            sprite.Shift = Vector2.Zero;
            sprite.Zoom = Vector2.One;
        }
    }

    /// <summary>All that are baked take their place in the lightmap into their own coordinates.</summary>
    public void RepairMode()
    {
        foreach (MeshAtlas each in AllShown().Where(static each => each.repairLightmapState == LightmapState.Baked))
        {
            each.repairLightmapState = LightmapState.Repairing;
            each._lightmapScale = each.PlaceInLightmap;
            each.PlaceInLightmap = WholeLightmap;
        }
    }

    /// <summary>All give it back, and count as baked.</summary>
    public void BakeMode()
    {
        foreach (MeshAtlas each in AllShown())
        {
            if (each.repairLightmapState == LightmapState.Repairing && each.lightmapScale != WholeLightmap)
            {
                each.PlaceInLightmap = each.lightmapScale;
                each._lightmapScale = WholeLightmap;
            }

            each.repairLightmapState = LightmapState.Baked;
        }
    }

    public Vector2 CalcLightmapUVs(Vector2 uv) =>
        new(lightmapScale.Z + (lightmapScale.X * uv.X), lightmapScale.W + (lightmapScale.Y * uv.Y));

    protected override void OnCreate()
    {
        Sprite sprite = Node.GetOrAdd<Sprite>();
        _original ??= (sprite.Picture, sprite.Color);
        UpdateMesh();
    }

    protected override void OnEnable() => UpdateMesh();

    /// <summary>One whose object is merely hidden keeps its picture.</summary>
    protected override void OnDisable()
    {
        if (!Enabled)
        {
            DisableMesh();
        }
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        if (Node is not null && Enabled)
        {
            EnableMesh();
        }
    }

    private IEnumerable<MeshAtlas> AllShown() => Scene.Root.AllBelow<MeshAtlas>().Where(static each => each.Node.ActiveInTree);
}
