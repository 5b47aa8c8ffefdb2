namespace Game.Board;

/// <summary>The form in which people write stages: a picture in letters with a legend, and a few lines around it.</summary>
public static class StageSource
{
    /// <exception cref="InvalidDataException">Says what is wrong, and in which line.</exception>
    public static StageData Parse(string text) => throw new NotImplementedException();

    /// <summary>The source from which <see cref="Parse"/> makes the same stage.</summary>
    public static string Format(StageData stage) => throw new NotImplementedException();
}
