using System.Security.Cryptography;
using System.Text;
using Art.Drawing;
using Art.Pages;
using Art.Recipes;

namespace Art;

/// <summary>
/// The pictures of one folder: painted and packed together, and only when one of the files that they
/// are made from, or this program, has changed. The pictures of the groups that its file "borrows.txt"
/// names serve it as parts, so it can show them without their pages.
/// </summary>
public sealed class ArtGroup(string folder, string output, Action<string> tellMistake)
{
    /// <summary>The code that decides how a page looks. The built program won't do: it changes with all of the engine.</summary>
    private static readonly string[] Painters =
    [
        "Directory.Packages.props",
        "tools/Art/ArtGroup.cs",
        .. new[] { "tools/Art/Drawing", "tools/Art/Pages", "tools/Art/Recipes" }
            .SelectMany(code => Directory.EnumerateFiles(code, "*.cs").Order(StringComparer.Ordinal)),
    ];

    private readonly string _name = Path.GetFileName(folder);

    private readonly string[] _files = RecipesOf(folder);

    /// <summary>The recipes of each group that it borrows from.</summary>
    private readonly string[][] _lenders =
    [
        .. Directory.EnumerateFiles(folder, "borrows.txt").SelectMany(File.ReadLines).Select(group => RecipesOf(Path.Combine(Path.GetDirectoryName(folder)!, group))),
    ];

    private List<PictureRecipe>? _recipes;
    private string _stamp = "";
    private bool _isWhole = true;

    /// <summary>The group's lines of the index.</summary>
    public string IndexFile => Path.Combine(output, _name + ".index");

    private string StampFile => Path.Combine(output, _name + ".stamp");

    /// <summary>Reads the recipes, unless the pictures are up to date. Tells how many there are to paint.</summary>
    public int Open()
    {
        _stamp = Stamp();
        if (File.Exists(StampFile) && File.ReadAllText(StampFile) == _stamp)
        {
            return 0;
        }

        RecipeBook book = Read(_files);
        Array.ForEach(_lenders, files => Read(files).Pictures().ForEach(book.Borrow));
        _recipes = book.Pictures();
        return _recipes.Count;
    }

    /// <summary>Paints what was opened. A picture with a mistake is left out, and the group is painted again the next time.</summary>
    public void Paint(PicturePainter painter, Action tellDone)
    {
        if (_recipes is null)
        {
            return;
        }

        File.Delete(StampFile);
        foreach (string old in Directory.EnumerateFiles(output, _name + "-*.rgba"))
        {
            File.Delete(old);
        }

        List<Placement> pictures = [.. _recipes.AsParallel().AsOrdered().SelectMany(recipe => Paint(recipe, painter, tellDone))];
        File.WriteAllLines(IndexFile, PagePacker.Pack(_name, pictures).AsParallel().AsOrdered().Select(page => PageWriter.Write(output, page).TrimEnd()));
        pictures.ForEach(picture => picture.Pixels.Dispose());
        if (_isWhole)
        {
            File.WriteAllText(StampFile, _stamp);
        }
    }

    /// <summary>The recipes that every group shares lie one folder higher.</summary>
    private static string[] RecipesOf(string group) =>
    [
        .. Directory.EnumerateFiles(Path.GetDirectoryName(group)!, "*.xml").Order(StringComparer.Ordinal),
        .. Directory.EnumerateFiles(group, "*.xml").Order(StringComparer.Ordinal),
    ];

    private RecipeBook Read(string[] files)
    {
        var book = new RecipeBook(files, Tell);
        book.Tabulate("editions", Folders.Editions);
        return book;
    }

    private IEnumerable<Placement> Paint(PictureRecipe recipe, PicturePainter painter, Action tellDone)
    {
        try
        {
            return [new Placement(recipe, painter.Paint(recipe))];
        }
        catch (ArtException mistake)
        {
            Tell(ArtException.Where(recipe.Source) + mistake.Message);
            return [];
        }
        finally
        {
            tellDone();
        }
    }

    private void Tell(string mistake)
    {
        _isWhole = false;
        tellMistake(mistake);
    }

    private string Stamp()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in _files.Concat(_lenders.SelectMany(files => files)).Distinct().Append(Path.Combine(Folders.Content, "package-lock.json")).Concat(Painters))
        {
            hash.AppendData(File.ReadAllBytes(file));
        }

        hash.AppendData(Encoding.UTF8.GetBytes(string.Join('/', Folders.Editions)));
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
