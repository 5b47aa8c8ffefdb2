using Foundation;

namespace Engine.Pictures;

/// <summary>
/// Finds pictures by name. A picture named "Logo@German" takes the place of "Logo" while "German" is
/// among the <see cref="Variants"/>, which is how an edition or a language brings its own.
/// </summary>
public sealed class PictureTable
{
    public const string IndexName = "pictures.txt";

    private readonly IReadOnlyDictionary<string, Picture> _all;
    private readonly Dictionary<string, Picture> _shown = [];
    private IReadOnlyList<string> _variants = [];

    public PictureTable(IReadOnlyDictionary<string, Picture> pictures)
    {
        _all = pictures;
        ShowVariants();
    }

    /// <summary>The edition and the language in use; a later one wins over an earlier one.</summary>
    public IReadOnlyList<string> Variants
    {
        get => _variants;
        set
        {
            _variants = value;
            ShowVariants();
            Guard.Run("following the pictures", VariantsChanged);
        }
    }

    /// <summary>Pictures that were found before may look different now.</summary>
    public event Action? VariantsChanged;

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
            _shown[name] = picture;
        }

        return picture;
    }

    public bool Has(string name) => _shown.TryGetValue(name, out Picture? picture) && picture != Picture.StandIn;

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

        foreach (string variant in _variants)
        {
            string ending = "@" + variant;
            foreach ((string name, Picture picture) in _all)
            {
                if (name.EndsWith(ending, StringComparison.Ordinal))
                {
                    _shown[name[..^ending.Length]] = picture;
                }
            }
        }
    }
}
