using Game.Config;

namespace Game.Cloud;

/// <summary>Records of the cloud in the save, packed into one text. One that can't be read is dropped alone.</summary>
internal sealed class PackedRecords<T>(string key) : SavedEntry(key)
    where T : class
{
    public List<T> Value
    {
        get => Exists ? OperatorData.ListOf<T>(OperatorData.Unpack(Key, DB.GetString(Key))) : [];
        set
        {
            if (value.Count == 0)
            {
                Delete();
            }
            else
            {
                DB.SetString(Key, OperatorData.Pack(value));
            }
        }
    }
}
