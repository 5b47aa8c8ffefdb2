namespace Game.Board;

/// <summary>The stage file: one key and value a line.</summary>
public static class StageFile
{
    /// <summary>Reads a whole stage, of the old format too.</summary>
    /// <param name="name">The file's name, kept in the record.</param>
    /// <exception cref="InvalidDataException">Says what is wrong and where. Nothing half-read is handed out.</exception>
    public static StageData Read(string text, string name, int levelNum) => throw new NotImplementedException();

    /// <summary>The text from which <see cref="Read"/> makes the same stage.</summary>
    public static string Write(StageData stage) => throw new NotImplementedException();

    /// <summary>Replaces the file as a whole, so that a failure leaves the old one.</summary>
    public static void Save(StageData stage, string path) => throw new NotImplementedException();
}
