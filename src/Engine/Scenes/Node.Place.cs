using System.Numerics;

namespace Engine.Scenes;

/// <content>
/// Where the object is. World values are worked out when asked for, so they are right at any moment.
/// The place of the last tick is kept beside the present one, for drawing between two ticks.
/// </content>
public sealed partial class Node
{
    private Vector3 _position;
    private Vector3 _scale = Vector3.One;
    private Quaternion _rotation = Quaternion.Identity;
    private Vector3 _lastPosition;
    private Vector3 _lastScale;
    private Quaternion _lastRotation;
    private long _changedTick = -1;
    private bool _jumped;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _worldKnown;
    private Matrix4x4 _drawn;
    private long _drawnFrame = -1;
    private bool _drawnMoving;
    private Displacement? _displacement;

    public Vector3 Position
    {
        get => _position;
        set => Set(ref _position, value);
    }

    public Vector3 Scale
    {
        get => _scale;
        set => Set(ref _scale, value);
    }

    public Quaternion Rotation
    {
        get => _rotation;
        set => Set(ref _rotation, value);
    }

    /// <summary>Turns in degrees about x, y and z; z is applied first, then x, then y.</summary>
    public Vector3 Angles
    {
        get
        {
            Matrix4x4 m = Matrix4x4.CreateFromQuaternion(_rotation);
            float x = MathF.Asin(Math.Clamp(-m.M32, -1f, 1f));
            float y = MathF.Atan2(m.M31, m.M33);
            float z = MathF.Atan2(m.M12, m.M22);
            return new Vector3(x, y, z) * (180f / MathF.PI);
        }
        set
        {
            Vector3 radians = value * (MathF.PI / 180f);
            Rotation = Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
        }
    }

    /// <summary>The turn in the plane of the screen, counter-clockwise.</summary>
    public float Angle
    {
        get => Angles.Z;
        set => Angles = new Vector3(0, 0, value);
    }

    public Matrix4x4 World
    {
        get
        {
            if (!_worldKnown)
            {
                Matrix4x4 local = Local(_position, _rotation, _scale);
                _world = Parent is null ? local : local * Parent.World;
                _worldKnown = true;
            }

            return _world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = Parent is null ? value : Parent.ToLocal(value);
    }

    public Vector3 WorldScale
    {
        get
        {
            Matrix4x4 m = World;
            return new Vector3(
                new Vector3(m.M11, m.M12, m.M13).Length(),
                new Vector3(m.M21, m.M22, m.M23).Length(),
                new Vector3(m.M31, m.M32, m.M33).Length());
        }
    }

    public Quaternion WorldRotation
    {
        get => Parent is null ? _rotation : Parent.WorldRotation * _rotation;
        set => Rotation = Parent is null ? value : Quaternion.Inverse(Parent.WorldRotation) * value;
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(World, out Matrix4x4 inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>It was created, shown or moved by <see cref="Jump"/> in this tick.</summary>
    internal bool Jumped => _jumped && _changedTick == Scene.Clock.Tick;

    /// <summary>The object didn't move here, it is here: this tick's change is drawn without blending.</summary>
    public void Jump()
    {
        _jumped = true;
        _changedTick = Scene.Clock.Tick;
    }

    /// <summary>
    /// The place to draw at, <paramref name="blend"/> of the way from the last tick to the present one.
    /// <paramref name="frame"/> numbers the drawn pictures, so that each is worked out once.
    /// </summary>
    public ref readonly Matrix4x4 Drawn(long frame, float blend)
    {
        if (_drawnFrame == frame)
        {
            return ref _drawn;
        }

        _drawnFrame = frame;
        bool moves = _changedTick == Scene.Clock.Tick && !_jumped;
        if (Parent is null)
        {
            _drawnMoving = moves;
            _drawn = moves ? Blended(blend) : World;
            return ref _drawn;
        }

        ref readonly Matrix4x4 parent = ref Parent.Drawn(frame, blend);
        bool displaced = _displacement is { IsNone: false };
        _drawnMoving = moves || displaced || Parent._drawnMoving;
        _drawn = !_drawnMoving ? World : (moves ? Blended(blend) : Local(_position, _rotation, _scale)) * parent;
        if (displaced)
        {
            _drawn = _displacement!.At(Scene.Clock.Tick, Jumped ? 1 : blend) * _drawn;
        }

        return ref _drawn;
    }

    /// <summary>Draws the object and all below it that much higher and larger than it is.</summary>
    internal void Displace(float height, float scale)
    {
        _displacement ??= new Displacement();
        _displacement.Set(height, scale, Scene.Clock.Tick);
    }

    /// <summary>Draws that part of its size, 0 for nothing.</summary>
    internal void Grow(float part)
    {
        _displacement ??= new Displacement();
        _displacement.SetPart(part, Scene.Clock.Tick);
    }

    private static Matrix4x4 Local(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Matrix4x4 m;
        if (rotation.IsIdentity)
        {
            m = Matrix4x4.CreateScale(scale);
        }
        else
        {
            m = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
        }

        m.Translation = position;
        return m;
    }

    private Matrix4x4 Blended(float blend) => Local(
        Vector3.Lerp(_lastPosition, _position, blend),
        _lastRotation == _rotation ? _rotation : Quaternion.Slerp(_lastRotation, _rotation, blend),
        Vector3.Lerp(_lastScale, _scale, blend));

    private void SetLocal(Matrix4x4 local)
    {
        if (Matrix4x4.Decompose(local, out Vector3 scale, out Quaternion rotation, out Vector3 position))
        {
            Scale = scale;
            Rotation = rotation;
            Position = position;
        }
    }

    private void Set<T>(ref T field, T value)
        where T : struct, IEquatable<T>
    {
        if (!field.Equals(value))
        {
            BeforeChange();
            field = value;
            MarkMoved();
        }
    }

    private void BeforeChange()
    {
        long tick = Scene.Clock.Tick;
        if (_changedTick != tick)
        {
            _changedTick = tick;
            _jumped = false;
            _lastPosition = _position;
            _lastScale = _scale;
            _lastRotation = _rotation;
        }
    }

    private void MarkMoved()
    {
        if (!_worldKnown)
        {
            return;
        }

        _worldKnown = false;
        foreach (Node child in _children)
        {
            child.MarkMoved();
        }
    }
}
