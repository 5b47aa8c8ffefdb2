using Backend;

namespace Game.Cloud;

/// <summary>How one kind of server wants to be told who is asking.</summary>
public interface IServerHead
{
    HeadNames Names { get; }
}
