namespace Game.OutOfReach;

/// <summary>The placements of one kind at one network. An empty id means the first of them.</summary>
public sealed class AdParameter(params AdId[] ids)
{
    public IReadOnlyList<AdId> Ids => ids;

    public AdId? Find(string id) => Array.Find(ids, entry => id.Length == 0 || entry.Id == id);

    public AdState GetState(string id) => Find(id)?.State ?? AdState.None;

    public void SetAdState(AdState state, string id) => Find(id)?.State = state;

    public DateTime GetRequestTime(string id) => Find(id)?.RequestStartTime ?? DateTime.MinValue;

    public void SetRequestTime(DateTime time, string id) => Find(id)?.RequestStartTime = time;
}
