using System.Globalization;
using Game.Board;
using Game.Config;

namespace Game.Editor;

/// <summary>A file on which the editor opens at once, with what it held when it was asked for.</summary>
public sealed record EditOrder(StageDocument Document, StageData Stage)
{
    /// <param name="stage">The number of a stage, a file, or the name of one in content/stages.</param>
    /// <param name="from">Where a file is looked for, if not in the current folder.</param>
    /// <exception cref="FormatException">The file is there, but can't be read.</exception>
    public static EditOrder Read(string stage, string from = "")
    {
        string named = Path.Combine(from, stage);
        bool isNumber = int.TryParse(stage, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number);
        string unmade = isNumber ? Path.Combine(ConfigFiles.ContentFolder, "stages", $"Level{number}.txt") : named;
        if ((isNumber && number < 1) || Directory.Exists(named))
        {
            throw new FormatException($"there is no stage {stage}");
        }

        var document = new StageDocument(ConfigFiles.FindStage(stage, from) ?? unmade);
        try
        {
            return new EditOrder(document, document.Load());
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            throw new FormatException($"{document.Path}: {fault.Message}", fault);
        }
    }
}
