using System.Numerics;
using Engine.Cameras.Effects;

namespace Engine.Drawing;

/// <summary>What one camera adds to a picture.</summary>
/// <param name="LastBatch">The one behind its last.</param>
internal readonly record struct CameraPass(int FirstBatch, int LastBatch, Matrix4x4 Projection, ScreenEffects Effects);
