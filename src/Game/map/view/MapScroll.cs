using System.Numerics;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>Where along the area the camera looks. It eases to a target, which fingers, the wheel and the game set.</summary>
public sealed class MapScroll
{
    private const float Easing = 5;
    private const float DragFactor = 0.4f;
    private const float WheelStep = 45;

    /// <summary>A stage is shown a little below the middle, so that more is seen of what comes.</summary>
    private const float MAP_CAMERA_OFFSET = 25;

    private const float Near = 3;
    private const float UsualEnd = 240;
    private const double HoldSeconds = 0.3;
    private const double AreaSettles = 0.5;

    private readonly MapController _map;
    private readonly Node _cameraTarget;
    private int _area;
    private float _targetZ;
    private Action? _errand;
    private (float Z, float FingerY)? _drag;
    private double _heldAtLimit;

    internal MapScroll(MapController map)
    {
        _map = map;
        _cameraTarget = map.Root.Find("CameraTarget")!;
    }

    public float Z => _cameraTarget.Position.Z;

    /// <summary>The limits follow the window's shape, and so does this.</summary>
    public float TargetZ => Math.Max(StartPos, Math.Min(_targetZ, EndPos));

    public float StartPos => CapsConfig.MapStartPosZ - (IsWide ? 4 : 0);

    public float EndPos => (_area < CapsConfig.MapAreaEndPoszArray.Length ? CapsConfig.MapAreaEndPoszArray[_area] : UsualEnd) + (IsWide ? 12 : 0);

    public bool IsThere => MathF.Abs(Z - TargetZ) < Near;

    /// <summary>Somebody waits for the camera to arrive.</summary>
    internal bool HasErrand => _errand is not null;

    private bool IsWide => _cameraTarget.Scene.Services.Screen.IsWide;

    /// <summary>Loads another area behind the loading screen.</summary>
    /// <param name="lookAt">Says where the camera begins there.</param>
    internal void Travel(int area, Func<Node?>? lookAt = null) => UILoading.ShowLoading(() =>
    {
        Timer.AddDelayFunc(AreaSettles, () => UILoading.HideLoading());
        _map.ChangeMapArea(area, false);
        if (lookAt?.Invoke() is { } place)
        {
            MoveTo(place.WorldPosition.Z, atOnce: true);
        }
    });

    internal void Enter(int area, bool atEnd)
    {
        _area = area;
        On_DragEnd();
        MoveTo(atEnd ? EndPos : StartPos, atOnce: true);
    }

    internal void MoveTo(float z, bool atOnce = false)
    {
        _targetZ = z;
        if (atOnce)
        {
            Put(TargetZ);
            _cameraTarget.Jump();
        }
    }

    /// <summary>For a flight, which goes at its own pace.</summary>
    internal void Put(float z) => _cameraTarget.Position = new Vector3(0, 0, z);

    internal void MoveToStage(int stage, Action? callback)
    {
        _errand = callback;
        if (_map.Area.Holds(stage))
        {
            MoveTo(_map.Area.PointOf(stage).WorldPosition.Z + MAP_CAMERA_OFFSET);
        }
        else
        {
            Travel(MapAreas.IndexOf(stage), () => _map.Area.Holds(stage) ? _map.Area.PointOf(stage) : null);
        }
    }

    /// <summary>True while somebody waits for the camera, and when they have just been called.</summary>
    internal bool FinishErrand()
    {
        if (_errand is not { } errand)
        {
            return false;
        }

        if (IsThere)
        {
            _errand = null;
            errand();
        }

        return true;
    }

    internal void Stop()
    {
        _errand = null;
        On_DragEnd();
    }

    /// <param name="fingerY">In design units from the top.</param>
    internal void OnDragStart(float fingerY)
    {
        // The game or the wheel may have aimed beyond a limit; only this finger's pull leads into another area.
        _targetZ = TargetZ;
        _drag = _map.TakesInput ? (TargetZ, fingerY) : null;
    }

    internal void OnDrag(float fingerY)
    {
        if (!_map.TakesInput)
        {
            _drag = null;
        }
        else if (_drag is var (z, startY))
        {
            _targetZ = z + (DragFactor * (fingerY - startY));
        }
    }

    internal void On_DragEnd()
    {
        _drag = null;
        LeaveLimit();
    }

    internal void OnWheel(float notches)
    {
        if (_map.TakesInput)
        {
            _targetZ = TargetZ + (WheelStep * notches);
        }
    }

    internal void Update()
    {
        Put(float.Lerp(Z, TargetZ, Easing * (float)Ticks.Seconds));
        bool toNext = _targetZ > EndPos && _map.Area.LastStage < Journey.Newest && _area + 1 < MapAreas.Count;
        bool toLast = _targetZ < StartPos && _area > 0;
        if (_drag is null || !(toNext || toLast))
        {
            LeaveLimit();
        }
        else if ((_heldAtLimit += Ticks.Seconds) > HoldSeconds && !Windows.IsVisible<UIChangeMapProgress>())
        {
            Windows.Get<UIChangeMapProgress>().ShowChangeProgress(toNext);
        }
    }

    private void LeaveLimit()
    {
        if (_heldAtLimit > HoldSeconds)
        {
            Windows.Get<UIChangeMapProgress>().HideWindow(true);
        }

        _heldAtLimit = 0;
    }
}
