using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>
/// Turns cells into effects for the other shows, and ends them all with the game. Delays are milliseconds of the
/// board; a request for the piece of an empty cell does nothing.
/// </summary>
public sealed class BoardEffects(GameBlockArea view) : BoardShow(view)
{
    /// <summary>Lifts a particle on a piece over cages and doors.</summary>
    private const int OverLayers = 45;
    private const float Push = 100;

    private readonly LightCanvas _underParticles = view.EffectPanel.Find<LightCanvas>("Lights")!;
    private readonly LightCanvas _overParticles = view.EffectPanel.Find<LightCanvas>("Figures")!;

    /// <summary>For what stays on the board: it has the board's scale, and is cut off with it.</summary>
    public EffectScope OnBoard { get; } = new(view.EffectPanel);

    /// <summary>For what flies between the board and the bars around it.</summary>
    public EffectScope OverScreen { get; } = new();

    /// <summary>Those that are seen, and those that wait.</summary>
    public IEnumerable<Light> Lights => _underParticles.Lights.Concat(_overParticles.Lights);

    public override bool IsAtRest => _underParticles.Lights.Count + _overParticles.Lights.Count == 0
        && !OnBoard.IsBusy && !OverScreen.IsBusy && Camera is not { IsBusy: true };

    /// <summary>None where the board has to leave the picture alone.</summary>
    public CameraEffectManager? Camera => View.Host.CameraEffects && GameEnviroment.Instance.UseShaderEffects ? CameraEffectManager.Singleton : null;

    public override void Tick()
    {
        _underParticles.Follow(Now);
        _overParticles.Follow(Now);
    }

    public override void Clear()
    {
        _underParticles.Clear();
        _overParticles.Clear();
        OnBoard.Clear();
        OverScreen.Clear();
        if (View.Host.CameraEffects)
        {
            CameraEffectManager.Singleton.Clear();
        }
    }

    public override void PieceFreed(LogicBlock piece) => OnBoard.ClearOn(View.Pieces.Of(piece).Node);

    /// <summary>A cell as any effect finds it, also after the window has changed its shape.</summary>
    public FlyPoint PointOf(Position cell) => new(View.EffectPanel, PlaceOf(cell));

    public T AddLight<T>(T light, int delay = 0)
        where T : Light
    {
        (light.Layer > 0 ? _overParticles : _underParticles).Add(light, Now + delay);
        return light;
    }

    public void AddGridParticleEffect(string effectName, string audioName, Position pos, int delay = 0, Rgba? color = null, float scale = 1) =>
        NowOrAfter(delay, () =>
        {
            OnBoard.AddEffect(effectName, PlaceOf(pos), color: color, scale: scale);
            View.Sounds.Play(audioName);
        });

    /// <summary>In the middle of the piece, with which it moves and ends.</summary>
    public void AddBlockParticleEffect(string effectName, string audioName, Position pos, int delay = 0, Rgba? color = null)
    {
        if (View.Pieces.At(pos) is not { } block)
        {
            return;
        }

        if (delay > 0)
        {
            After(delay, block, Play);
        }
        else
        {
            Play();
        }

        void Play()
        {
            OnBoard.AddEffect(effectName, Vector3.Zero, color: color, parent: block.Node, depth: OverLayers);
            View.Sounds.Play(audioName);
        }
    }

    /// <summary>Plays an attachment on a picture over the piece.</summary>
    public void AddBlockTweenerAnim(string imgName, string effectName, Position pos, int delay = 0) => AddBlockTweenerAnim(
        new AnimParameter { spriteAtlast = EffectSprite.GameElemSprite1, justImg = true, imgName = imgName, effectName = effectName, delay = delay / 1000f }, pos);

    public void AddBlockTweenerAnim(string effectName, Position pos, Action? callback) =>
        AddBlockTweenerAnim(new AnimParameter { effectName = effectName, callback = callback }, pos);

    public Node? AddBlockTweenerAnim(AnimParameter pars, Position pos) => View.Pieces.At(pos) is { } block ? OnBoard.AddTweenerAnim(pars, block.Node) : null;

    /// <returns>The seconds until it calls back.</returns>
    public float AddFlyTweenerAnim(string imgName, string effectName, Position from, Position to, Action? callback = null) =>
        AddFlyTweenerAnim(new AnimParameter { spriteAtlast = EffectSprite.GameElemSprite1, imgName = imgName, effectName = effectName, callback = callback }, from, to);

    public float AddFlyTweenerAnim(AnimParameter pars, Position from, Position to) =>
        OnBoard.AddFlyEffect(pars with { posFrom = PlaceOf(from), posTo = PlaceOf(to) });

    /// <summary>Flies a picture over the screen, as large as a piece of this board or a part of that.</summary>
    /// <param name="duration">0 leaves it to the curve.</param>
    /// <param name="scope">Of those who may have to end it early.</param>
    public void Fly(string picture, string curve, FlyPoint from, FlyPoint to, int duration, Action? landed = null, float size = 1, EffectScope? scope = null) =>
        (scope ?? OverScreen).AddFlyEffect(new AnimParameter
        {
            spriteAtlast = EffectSprite.GameElemSprite1,
            imgName = picture,
            effectName = curve,
            size = new Vector2(GameArea.CellSize * View.Node.Scale.X * size),
            posFrom = from,
            posTo = to,
            duration = duration / 1000f,
            callback = landed,
        });

    /// <param name="lifeTime">How long it emits; 0 is as long as it flies.</param>
    public void AddFlyParticleEffect(string effectName, string audioName, Position startPos, Position endPos, int flyDuration, int startDelay = 0, int lifeTime = 0) =>
        NowOrAfter(startDelay, () =>
        {
            OnBoard.AddFlyPartile(effectName, PlaceOf(startPos), PlaceOf(endPos), flyDuration / 1000f, lifeTime: lifeTime / 1000f);
            View.Sounds.Play(audioName);
        });

    /// <summary>Lets the cells flash that an explosion takes, and pushes the pieces up to the impact's range beyond them.</summary>
    public void BombExplodeEffect(Position position, int eatRange, int impactRange, bool needFlash)
    {
        int reach = eatRange + impactRange;
        foreach (Position cell in Area.Range)
        {
            var away = new Vector2(cell.x - position.x, cell.y - position.y);
            int distance = Math.Abs(cell.x - position.x) + Math.Abs(cell.y - position.y);
            if (needFlash && distance <= eatRange)
            {
                View.Get<CellLights>().AddGridFlash(cell, EffectTimes.BombEffectInterval * distance);
            }

            if (distance > 0 && distance <= reach)
            {
                float force = distance == reach ? Push / 4 : distance == reach - 1 ? Push / 2 : Push;
                View.Pieces.At(cell)?.AddImpact(away * force, EffectTimes.BombEffectInterval * (distance - 1));
            }
        }
    }

    internal bool IsUnder<T>(Position cell)
        where T : Light
    {
        for (int i = 0; i < _overParticles.Lights.Count; i++)
        {
            if (_overParticles.Lights[i] is T figure && figure.Covers(PlaceOf(cell).AsVector2(), Now - figure.Start))
            {
                return true;
            }
        }

        return false;
    }

    private void NowOrAfter(int delay, Action action)
    {
        if (delay > 0)
        {
            After(delay, action);
        }
        else
        {
            action();
        }
    }
}
