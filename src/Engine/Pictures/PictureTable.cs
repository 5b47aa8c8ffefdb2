/*
 * Answers names with pictures from a table that is worked out anew for each edition and language.
 * The full set never changes; ShowVariants derives the shown one from it, and a changed edition or
 * language runs it before Changed is raised. Find reads the shown set and also writes to it, to
 * remember names that are missing.
 */
using Foundation;

namespace Engine.Pictures;

/// <summary>
/// Finds pictures by name. A picture named "Logo@German" takes the place of "Logo" while "German" is the
/// language or the edition; that of the language wins.
/// </summary>
public sealed class PictureTable
{
    public const string IndexName = "pictures.txt";

    private readonly IReadOnlyDictionary<string, Picture> _all;
    private readonly Dictionary<string, Picture> _shown = [];
    private string _edition = "";
    private string _language = "";

    public PictureTable(IReadOnlyDictionary<string, Picture> pictures)
    {
        _all = pictures;
        ShowVariants();
    }

    /// <summary>Pictures that were found before may look different now.</summary>
    public event Action? Changed;

    public string Edition
    {
        get => _edition;
        set => Set(ref _edition, value);
    }

    /// <summary>Follows the language of the texts.</summary>
    public string Language
    {
        get => _language;
        internal set => Set(ref _language, value);
    }

    public IEnumerable<Picture> All => _all.Values;

    public static PictureTable Load(string folder) => new(PictureIndex.Read(folder));

    public Picture Find(string name)
    {
        if (name.Length == 0)
        {
            return Picture.Nothing;
        }

        if (!_shown.TryGetValue(name, out Picture? picture))
        {
            Log.Error("picture missing", ("name", name));
            picture = Picture.StandIn;
            // Remembered, so a missing name is logged once and not at each call, until the table
            // is next rebuilt.
            _shown[name] = picture;
        }

        return picture;
    }

    public bool Has(string name) => _shown.TryGetValue(name, out Picture? picture) && picture != Picture.StandIn;

    private void Set(ref string variant, string value)
    {
        if (variant != value)
        {
            variant = value;
            ShowVariants();
            Guard.Run("following the pictures", Changed);
        }
    }

    private void ShowVariants()
    {
        _shown.Clear();
        foreach ((string name, Picture picture) in _all)
        {
            if (!name.Contains('@'))
            {
                _shown[name] = picture;
            }
        }

        // The later one overwrites: with edition "Gold" and language "German", "Logo" first
        // becomes "Logo@Gold", then "Logo@German" if there is one.
        foreach (string variant in (string[])[_edition, _language])
        {
            string ending = "@" + variant;
            foreach ((string name, Picture picture) in _all)
            {
                if (name.EndsWith(ending, StringComparison.Ordinal))
                {
                    // Also adds names that have no plain picture, so these are found only while
                    // their variant is chosen.
                    _shown[name[..^ending.Length]] = picture;
                }
            }
        }
    }
}
