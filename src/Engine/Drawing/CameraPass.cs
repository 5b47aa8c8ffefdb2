using System.Numerics;
using Engine.Cameras.Effects;

namespace Engine.Drawing;

/// <summary>What one camera adds to a picture.</summary>
/// <param name="LastBatch">The one behind its last.</param>
/// <param name="Target">Receives it in place of the picture, and without the effects.</param>
internal readonly record struct CameraPass(int FirstBatch, int LastBatch, Matrix4x4 Projection, ScreenEffects Effects, PaintedPage? Target = null);
