/*
 * Stands in for a board listener by way of a DispatchProxy, so that every listener call of a game
 * arrives in Invoke and is compared with one moment.
 */
using System.Reflection;
using Game.Board;

namespace Tools.Films;

/// <summary>Listens to a game for the moment of a <see cref="Subject"/>.</summary>
internal class Lookout : DispatchProxy
{
    private string[] _words = [];

    public bool HasSeen { get; private set; }

    public IBoardListener Listener => (IBoardListener)this;

    public static Lookout For(string moment)
    {
        var lookout = (Lookout)Create<IBoardListener, Lookout>();
        lookout._words = moment.Split(' ');
        return lookout;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        // "LayerHit Flower 0" needs a LayerHit call with one argument that prints as Flower and
        // one as 0, in any order. Once true, it stays true.
        HasSeen |= targetMethod!.Name == _words[0] && _words.Skip(1).All(word => args!.Any(argument => Says(argument, word)));
        return null;
    }

    private static bool Says(object? argument, string word) => argument is IEnumerable<Position> cells
        ? cells.Any(cell => Says(cell, word))
        : (argument is LogicBlock piece ? piece.special : argument)?.ToString() == word;
}
