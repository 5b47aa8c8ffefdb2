namespace Engine.Drawing;

/// <summary>How the shader treats a quad; the same on its four corners.</summary>
/// <param name="Slot">Which of the batch's pages it is cut from.</param>
/// <param name="Edge">As <see cref="Quad.Edge"/>, 255 for 1.</param>
/// <param name="Softness">As <see cref="Quad.Softness"/>, 255 for 1.</param>
internal readonly record struct VertexKind(byte Slot, QuadLook Look, byte Edge, byte Softness);
