using System.Security.Cryptography;
using Art.Drawing;
using Art.Pages;
using Art.Recipes;

namespace Art;

/// <summary>
/// The pictures of one folder: painted and packed together, and only when one of the files that they
/// are made from, or this program, has changed.
/// </summary>
public sealed class ArtGroup(string folder, string output)
{
    private readonly string _name = Path.GetFileName(folder);

    /// <summary>The recipes that every group shares lie one folder higher.</summary>
    private readonly string[] _files =
    [
        .. Directory.EnumerateFiles(Path.GetDirectoryName(folder)!, "*.xml").Order(StringComparer.Ordinal),
        .. Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal),
    ];

    /// <summary>The group's lines of the index.</summary>
    public string IndexFile => Path.Combine(output, _name + ".index");

    private string StampFile => Path.Combine(output, _name + ".stamp");

    public void Build(PicturePainter painter)
    {
        string stamp = Stamp();
        if (File.Exists(StampFile) && File.ReadAllText(StampFile) == stamp)
        {
            return;
        }

        File.Delete(StampFile);
        foreach (string old in Directory.EnumerateFiles(output, _name + "-*.rgba"))
        {
            File.Delete(old);
        }

        List<Placement> pictures = [.. new RecipeBook(_files).Pictures()
            .AsParallel().AsOrdered()
            .Select(recipe => new Placement(recipe, painter.Paint(recipe)))];
        File.WriteAllLines(IndexFile, PagePacker.Pack(_name, pictures).AsParallel().AsOrdered().Select(page => PageWriter.Write(output, page).TrimEnd()));
        pictures.ForEach(picture => picture.Pixels.Dispose());
        File.WriteAllText(StampFile, stamp);
    }

    private string Stamp()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(typeof(ArtGroup).Module.ModuleVersionId.ToByteArray());
        foreach (string file in _files)
        {
            hash.AppendData(File.ReadAllBytes(file));
        }

        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
