using System.Numerics;
using Engine.Drawing;

namespace Engine.Ui;

/// <summary>One of the layers of which letters are printed, from back to front: shadow, edge, ink.</summary>
/// <param name="Moved">Against the ink, in units.</param>
/// <param name="Wider">How far it reaches beyond the ink, in units.</param>
/// <param name="Softness">Units over which it fades out.</param>
/// <param name="Color">None for the ink, which has its own.</param>
internal readonly record struct LetterLook(Vector2 Moved, float Wider, float Softness, Rgba? Color);
