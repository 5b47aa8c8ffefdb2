using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// Moves every flight, particle and attachment of the game. It is also the scope of those that belong to nobody in
/// particular; what must end with a game or a window is started through an <see cref="EffectScope"/> of its own.
/// </summary>
public sealed class FlyEffectManager : EffectScope
{
    private readonly List<FlyEffectData> _effects = [];
    private readonly Node _flyImgOnGameCamera;
    private readonly Node _flyImgOnUICamera;

    /// <param name="gameAnchor">The left top corner of what is seen with the board.</param>
    /// <param name="uiAnchor">That of the windows.</param>
    public FlyEffectManager(Node gameAnchor, Node uiAnchor)
    {
        Only<FlyEffectManager>.Set(this);
        overlayWindow = Create("OverLayWindow", uiAnchor);
        flyPanel = Create("FlyPanel", gameAnchor);
        _flyImgOnUICamera = overlayWindow.Find("FlyObj")!;
        _flyImgOnGameCamera = flyPanel.Find("FlyObj")!;
        Node shelf = uiAnchor.Scene.Create("EffectShelf");
        shelf.Active = false;
        Stock = new EffectStock(shelf);
        Motions = new NamedMotions(Create("CurvesManager", shelf));
    }

    /// <summary>It is made when it is first asked for.</summary>
    public static FlyEffectManager Singleton
    {
        get
        {
            CheckInit();
            return Only<FlyEffectManager>.Needed;
        }
    }

    /// <summary>Where things fly above the windows.</summary>
    public Node overlayWindow { get; }

    /// <summary>Where things fly above the board and its bars.</summary>
    public Node flyPanel { get; }

    internal EffectStock Stock { get; }

    internal NamedMotions Motions { get; }

    /// <summary>In the order of their start. Those that have ended stay until the end of the next update.</summary>
    internal IReadOnlyList<FlyEffectData> Effects => _effects;

    public static void CheckInit()
    {
        if (Only<FlyEffectManager>.Instance is null)
        {
            const UIWindowManager.Anchor corner = UIWindowManager.Anchor.TopLeft;
            _ = new FlyEffectManager(UIWindowManager.Singleton.GameAnchorObject(corner), UIWindowManager.Singleton.UIAnchorObject(corner));
        }
    }

    /// <summary>The degrees by which a picture that points up is turned to point from one place to the other.</summary>
    public static float angle_360(Vector3 from, Vector3 to)
    {
        Vector3 back = from - to;
        return float.RadiansToDegrees(MathF.Atan2(back.Y == 0 ? 0 : back.Y, back.X)) + 90;
    }

    /// <summary>The default curve stands in for an unknown one.</summary>
    public FlyEffectAnimationParameter? GetFlyEffectParameters(string parameterName) =>
        Motions.Curves.GetValueOrDefault(parameterName) ?? Motions.Curves.GetValueOrDefault(NamedMotions.DefaultCurve);

    /// <exception cref="ArgumentException">There is none of that name.</exception>
    public TweenAttchmentParameter GetTweenerAttachmentParameter(string attachName) =>
        Motions.Attachments.GetValueOrDefault(attachName) ?? throw new ArgumentException($"not found attach anim {attachName}");

    /// <summary>Makes copies of an effect before they are needed.</summary>
    public void AddParticleToFreeList(string name, int count)
    {
        if (!GlobalVars.LowMemMode)
        {
            Stock.Preload(Stock.PathOf(name), count);
        }
    }

    /// <summary>Takes back what <see cref="EffectScope.GetAPartile"/> has handed out.</summary>
    public void AddParticleToFreeList(ParticleEffect par) => Stock.GiveBack(par.Node);

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        for (int i = 0; i < _effects.Count; i++)
        {
            try
            {
                _effects[i].Update();
            }
            catch (Exception exception)
            {
                Log.Error("An effect failed", exception);
                _effects[i].Cancel();
            }
        }

        _effects.RemoveAll(static effect => effect.HasEnded);
    }

    internal void Add(FlyEffectData effect) => _effects.Add(effect);

    internal Node FlyObjOf(EffectSprite kind) =>
        kind is EffectSprite.GameElemSprite or EffectSprite.UISIngleSprite or EffectSprite.GameElemSprite1 or EffectSprite.Particle
            ? _flyImgOnGameCamera
            : _flyImgOnUICamera;

    private protected override bool Owns(FlyEffectData effect) => true;

    private static Node Create(string name, Node parent) =>
        ResourceManager.Singleton.Create($"StartObjects/{name}", parent) ?? throw new InvalidOperationException($"There is no template {name}");
}
