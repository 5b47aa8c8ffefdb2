/*
 * Turns the index file of a folder into a dictionary of pictures by name. Read goes through the
 * lines once and remembers the latest page, which the picture lines after it belong to, so the
 * order of lines matters. ReadPicture and ReadBorder pick the fields of one line by position. A
 * line that can't be read is logged and skipped, and the rest still counts.
 */
using System.Globalization;
using Engine.Drawing;
using Foundation;

namespace Engine.Pictures;

/// <summary>
/// Reads the list of pictures that the build writes beside the pages. Fields are parted by tabs:
/// a page is "page, name, width, height"; the pictures below lie on it, each with its name, its pixels
/// (x, y, width, height), its size in design units and, if it has them, its four borders and overhangs.
/// </summary>
public static class PictureIndex
{
    /// <summary>
    /// Numbers of fields in a picture line. Plain and WithBorder also serve as the positions where
    /// the borders and the overhangs begin.
    /// </summary>
    private const int Plain = 7;
    private const int WithBorder = 11;
    private const int WithOverhang = 15;

    public static IReadOnlyDictionary<string, Picture> Read(string folder)
    {
        var pictures = new Dictionary<string, Picture>();
        string path = Path.Combine(folder, PictureTable.IndexName);
        if (!File.Exists(path))
        {
            Log.Error("picture index missing", ("file", path));
            return pictures;
        }

        PicturePage? page = null;
        int number = 0;
        // One more than the longest line needs: Split leaves all the rest in the last range, so a
        // line of 17 fields counts as 16 and is refused instead of passing for 15.
        Span<Range> fields = stackalloc Range[WithOverhang + 1];
        foreach (ReadOnlySpan<char> line in File.ReadAllText(path).AsSpan().EnumerateLines())
        {
            number++;
            int count = line.Split(fields, '\t');
            try
            {
                if (count == 4)
                {
                    string name = line[fields[1]].ToString();
                    page = new PicturePage(name, Whole(line[fields[2]]), Whole(line[fields[3]]), Path.Combine(folder, name + ".rgba"));
                }
                else if (count is Plain or WithBorder or WithOverhang && page is not null)
                {
                    Picture picture = ReadPicture(line, fields[..count], page);
                    // A later picture of the same name replaces the earlier one.
                    pictures[picture.Name] = picture;
                }
                else if (line.Length > 0)
                {
                    // Caught just below, so that it is logged with its line number. A picture
                    // before the first page ends here too; empty lines are passed over.
                    throw new FormatException("neither a page nor a picture");
                }
            }
            catch (Exception exception) when (exception is FormatException or OverflowException)
            {
                Log.Error("picture index damaged", ("file", path), ("line", number), ("reason", exception.Message));
            }
        }

        return pictures;
    }

    private static Picture ReadPicture(ReadOnlySpan<char> line, ReadOnlySpan<Range> fields, PicturePage page)
    {
        var area = new PageArea(Whole(line[fields[1]]), Whole(line[fields[2]]), Whole(line[fields[3]]), Whole(line[fields[4]]));
        // With 7 fields this slice is empty and gives no border; with 11 or 15 it begins at the
        // left border.
        PictureBorder border = ReadBorder(line, fields[Plain..]);
        // The length is checked first because slicing 7 fields from 11 on would throw.
        PictureBorder overhang = fields.Length < WithOverhang ? default : ReadBorder(line, fields[WithBorder..]);
        return new Picture(line[fields[0]].ToString(), page, area, Units(line[fields[5]]), Units(line[fields[6]]), border, overhang);
    }

    private static PictureBorder ReadBorder(ReadOnlySpan<char> line, ReadOnlySpan<Range> fields) => fields.IsEmpty
        ? default
        : new PictureBorder(Units(line[fields[0]]), Units(line[fields[1]]), Units(line[fields[2]]), Units(line[fields[3]]));

    /// <summary>
    /// Takes digits only: a sign or a space throws, which costs the line.
    /// </summary>
    private static int Whole(ReadOnlySpan<char> text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);

    private static float Units(ReadOnlySpan<char> text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
