using Engine.Scripts;
using Game.Config;

namespace Game.App;

/// <summary>
/// All that the rest of the program must know of a feature. It stands in the feature's own folder and in the
/// list of <see cref="Features"/>, holds no state, and is also asked while the feature isn't made.
/// </summary>
public abstract class Feature
{
    /// <summary>Names what a script's "until rest" still has to wait for; none when all is still.</summary>
    public virtual string? Moving => null;

    /// <summary>Says what shall be shown when there is <see cref="News"/> of it.</summary>
    public virtual void Listen()
    {
    }

    /// <summary>Makes what the running game needs of it, at its step of loading.</summary>
    public virtual void Create()
    {
    }

    /// <summary>Adds what scripts can read of it: all that it saves.</summary>
    public virtual void AddTo(Dump dump)
    {
    }

    /// <summary>Adds its commands, and its words to commands that are shared, such as "answer purchase".</summary>
    public virtual void AddTo(Script script, InputCommands hand)
    {
    }

    /// <summary>
    /// Reads its tables as the game does, and says what must hold for them. That is asked by the build, and by a
    /// running game for a downloaded package, so it changes nothing.
    /// </summary>
    public virtual void Check(ConfigCheck check)
    {
    }

    /// <summary>
    /// The game has ended: its static fields go back to how they began. What is held by <see cref="Only{T}"/> goes by itself.
    /// </summary>
    public virtual void Forget()
    {
    }
}
