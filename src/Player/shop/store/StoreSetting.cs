/*
 * Turns the tab-separated table into StoreSettingItem rows, all or none. LoadStoreSetting hands
 * each row to Parse, which reads the fields through Values and Number and throws on one that
 * breaks the rules; that ends the whole load, is logged and leaves an empty list. CatalogueOrder
 * holds the plain order 1 to 6, and is also what a row's displays are measured against.
 */
using System.Globalization;
using Foundation;
using Game.Config;

namespace Game.Shop;

/// <summary>Reads the table "StoreSetting", which puts those coin packs first that a player is likely to want.</summary>
public static class StoreSetting
{
    public const int Packs = 6;

    private const string File = "StoreSetting";

    /// <summary>Until a row has held.</summary>
    public static StoreSettingItem CatalogueOrder => new(0, 1, [0, float.MaxValue], [.. Enumerable.Range(1, Packs)], 0);

    /// <summary>No rows at all, if one of them is broken.</summary>
    public static List<StoreSettingItem> LoadStoreSetting()
    {
        try
        {
            return ConfigOperator.ReadTextTable(ConfigFiles.Find(File) ?? throw new FormatException("There is no such file"), "\t").ConvertAll(Parse);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Log.Error("Configuration table", ("file", File), ("fault", fault.Message));
            return [];
        }
    }

    private static StoreSettingItem Parse(string[] fields)
    {
        if (fields is [string id, string type, string condition, string displays, string special, ..])
        {
            // A list field starts with its keyword, as in money:3,1,2,4,5,6. With another word it
            // comes out empty, and the special value is then 0.
            var row = new StoreSettingItem(
                Number<int>(id), Number<int>(type), Values<float>(condition, "payment"), Values<int>(displays, "money"), Values<int>(special, "money").FirstOrDefault());
            // Sorting the displays and comparing them with 1 to 6 allows any order but no gap or
            // repeat: 3,1,2,4,5,6 passes and 1,1,2,3,4,5 doesn't. Rows that don't order coins skip
            // both checks.
            if (!row.OrdersCoins || (row.condition.Length == 2 && row.displays.Order().SequenceEqual(CatalogueOrder.displays)))
            {
                return row;
            }
        }

        throw new FormatException($"'{string.Join(' ', fields)}' needs five fields, two bounds and each of the {Packs} coin packs once");
    }

    /// <summary>None when the field begins with another word.</summary>
    private static T[] Values<T>(string field, string keyword)
        where T : IParsable<T> =>
        field.Split([',', ':'], StringSplitOptions.RemoveEmptyEntries) is [string first, .. string[] values] && first == keyword ? Array.ConvertAll(values, Number<T>) : [];

    /// <summary>
    /// The invariant culture reads 0.99 alike on machines where a comma is the decimal sign.
    /// </summary>
    private static T Number<T>(string text)
        where T : IParsable<T> => T.Parse(text, CultureInfo.InvariantCulture);
}
