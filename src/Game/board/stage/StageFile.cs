using System.Text;
using Foundation;

namespace Game.Board;

/// <summary>The stage file: one key and value a line.</summary>
public static class StageFile
{
    /// <summary>Reads a whole stage, of the old format too.</summary>
    /// <param name="name">The file's name, kept in the record.</param>
    /// <exception cref="InvalidDataException">Says what is wrong and where. Nothing half-read is handed out.</exception>
    public static StageData Read(string text, string name, int levelNum) => new StageFileReader(KeyValueText.Parse(text), name, levelNum).Read();

    /// <summary>The text from which <see cref="Read"/> makes the same stage.</summary>
    public static string Write(StageData stage) => StageFileWriter.Write(stage).ToString();

    /// <summary>Replaces the file as a whole, so that a failure leaves the old one.</summary>
    public static void Save(StageData stage, string path)
    {
        string beside = path + ".new";
        File.WriteAllText(beside, Write(stage), new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
        File.Move(beside, path, overwrite: true);
    }
}
