using System.Numerics;

namespace Game.App;

/// <summary>One swap that a lesson shows, by column and row from the left top.</summary>
public sealed class LessonMove
{
    public Vector2 From { get; set; }

    public Vector2 To { get; set; }
}
