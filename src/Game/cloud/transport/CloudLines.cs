/*
 * Folds a script's 'cloud' lines into the options that Take returns, and writes the files they
 * bring. Each line either replaces the options or has Put store content in the backend's folder.
 * That folder is asked of the options as they stand at that line, so the order of lines can
 * matter.
 */
using System.Buffers.Text;
using System.Text;
using Engine.Scripts;

namespace Game.Cloud;

/// <summary>The lines with which a script sets up its cloud before the game starts, wherever they stand.</summary>
internal static class CloudLines
{
    /// <summary>Carries them out, and gives the options as they leave them.</summary>
    public static CloudOptions Take(Script script, CloudOptions options, string saveFolder)
    {
        script.RunAhead("cloud", line =>
        {
            switch (line.Word(1))
            {
                case "none":
                    options = CloudOptions.None;
                    break;
                // A type that doesn't parse fails the guard and ends in the default case, which
                // throws.
                case "server" when Enum.TryParse(line.Word(2), out CloudServerType type):
                    options = options with { ServerType = type };
                    break;
                case "file":
                    // Words from the fourth on are joined by single spaces, and a written \n
                    // becomes a line break.
                    Put(options.FolderFor(saveFolder), line.Word(2), Encoding.UTF8.GetBytes(string.Join(' ', line.Words.Skip(3)).Replace(@"\n", "\n")));
                    break;
                case "bytes" when Base64.IsValid(line.Word(3)):
                    Put(options.FolderFor(saveFolder), line.Word(2), Convert.FromBase64String(line.Word(3)));
                    break;
                default:
                    throw new ScriptException("there are 'cloud none', 'cloud server Kii', 'cloud file NAME TEXT' and 'cloud bytes NAME BASE64'");
            }
        });
        return options;
    }

    private static void Put(string folder, string name, byte[] content)
    {
        // Path.Combine would drop the folder for a rooted name. Two dots are refused anywhere, so
        // 'a..b' fails too.
        if (Path.IsPathRooted(name) || name.Contains(".."))
        {
            throw new ScriptException($"'{name}' is not inside the backend's folder");
        }

        string path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
    }
}
