/*
 * Proves by reflection and by trial that a listener can't alter a running game. The first test
 * plays the mechanics stages and lets FindHoles walk whatever the game and its callbacks hand out,
 * with WaysToChange naming the members that could alter an object and PartsOf giving the next
 * objects to visit. The second plays a stage twice, once with a listener that asks and tries
 * everything, and compares the two games. The last checks that looking for a fault leaves the
 * fault in place.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using BoardBot;
using Game.Board;

namespace Board.Tests;

/// <summary>Outside the rules a game changes by its ticks and acts alone, and those aren't open to a listener.</summary>
public class ReadOnlyBoardTests
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;

    /// <summary>Walks all that games hand out, with every mechanic on the board, by what it really is: a cast opens nothing.</summary>
    [Fact]
    public void NothingThatAGameHandsOutCanBeChanged()
    {
        HashSet<string> holes = [];
        HashSet<string> calls = [];
        // These lists and this dictionary can be written to, so the walk reports a hole if the
        // game hands one of them out as it is.
        var player = new PlayerValues
        {
            PetLevels = new Dictionary<TBlockColor, int> { [TBlockColor.Red] = 1 },
            PreGameItems = new List<PreGameItem> { PreGameItem.AddBomb },
            StreakSpecials = new List<TBlockColor> { TBlockColor.LineBomb },
        };
        IBoardListener listener = AnyListener.That((call, arguments) =>
        {
            if (!calls.Contains(call))
            {
                Array.ForEach(arguments, argument => FindHoles(argument, call, holes, []));
                // Noted after the walk, not before. An exception from a listener is swallowed, so
                // a call whose walk throws stays out of this set and the check at the end finds it
                // missing.
                calls.Add(call);
            }
        });
        foreach (string name in MechanicsTests.Names)
        {
            for (int seed = 1; seed <= 3; seed++)
            {
                var game = new BoardGame(MechanicsTests.Load(name), seed, TestBoard.Settings, player, listener);
                new Bot().Play(game);
                // Each walk gets a fresh set of seen objects, so the finished game is walked anew
                // even where a callback has already shown its parts.
                FindHoles(game, nameof(BoardGame), holes, []);
            }
        }

        Assert.Empty(holes);
        // Without this, a callback that no stage sets off would pass without having been looked
        // at.
        Assert.All(
            typeof(IBoardListener).GetMethods().Where(call => call.GetParameters().Any(one => one.ParameterType.IsInterface)),
            withList => Assert.Contains(withList.Name, calls));
    }

    [Fact]
    public void AListenerThatAsksEverythingAndTriesEveryActChangesNothing()
    {
        foreach (string name in (string[])["chocolate", "stone", "virus"])
        {
            var quiet = new BoardGame(MechanicsTests.Load(name), 1, TestBoard.Settings);
            new Bot().Play(quiet);

            BoardGame? game = null;
            int unrefused = 0;
            HashSet<string> heard = [];
            game = new BoardGame(MechanicsTests.Load(name), 1, TestBoard.Settings, listener: AnyListener.That((call, _) =>
            {
                // The constructor may call the listener before the variable is assigned, hence the
                // null check. Each kind of call is answered once, which also keeps the acts tried
                // here from nesting without end.
                if (game is not null && heard.Add(call))
                {
                    // Counted first, since what a listener throws is swallowed.
                    BoardAct[] acts = Enum.GetValues<BoardAct>();
                    // If anything below throws, the acts aren't subtracted again and the count
                    // stays above zero, which fails the test. An act that the game accepts leaves
                    // one behind as well.
                    unrefused += acts.Length;
                    AskEverything(game);
                    game.Tick();
                    unrefused -= acts.Count(act => !game.Do(new BoardInput(0, act, new(3, 3), new(3, 4), 1)));
                }
            }));
            new Bot().Play(game);

            Assert.Contains(nameof(IBoardListener.StageEnded), heard);
            // The hash shows that the Tick from inside the callback had no effect either.
            Assert.Equal((0, quiet.Hash()), (unrefused, game.Hash()));
            Assert.Equal(quiet.Inputs, game.Inputs);
        }
    }

    [Fact]
    public void LookingForAFaultMendsNone()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("11214\n34532\n52345"));
        TestPlay.Settle(game);
        // Sets the counter one above what lies on the board. The second search would come back
        // empty if the first had put the count right.
        game.Area.Counters.GetGameCounter(TBlockColor.Red).currentCount++;

        Assert.NotNull(game.FindFault());
        Assert.NotNull(game.FindFault());
    }

    private static void AskEverything(BoardGame game)
    {
        game.FindFault();
        game.Copy().Tick();
        // Snapshots and copies may be changed freely. Emptying them shows that they share no grid
        // with the game.
        StageSnapshot.Of(game.Area).GridData.Clear();
        game.Area.PlayingStageData.Copy().GridData.Clear();
        foreach (object asked in (object[])[game.Area, game.Area.Stage, game.Area.PlayingStageData, .. TestBoard.Pieces(game.Area).Take(3)])
        {
            foreach (MethodInfo question in asked.GetType().GetMethods(Public))
            {
                question.Invoke(asked, [.. question.GetParameters().Select(AnyListener.ValueFor)]);
            }
        }
    }

    private static void FindHoles(object? value, string path, HashSet<string> holes, HashSet<object> seen)
    {
        // Seen objects are compared by Equals, so equal structs are visited once, and objects that
        // point at each other don't loop.
        if (value is null or string or Enum || value.GetType().IsPrimitive || !seen.Add(value))
        {
            return;
        }

        Type type = value.GetType();
        if (type.Assembly == typeof(BoardGame).Assembly)
        {
            holes.UnionWith(WaysToChange(type).Select(member => $"{type.Name}.{member.Name}"));
            foreach ((string name, object? part) in PartsOf(value))
            {
                FindHoles(part, $"{type.Name}.{name}", holes, seen);
            }
        }
        else if (value is Array or IList { IsReadOnly: false } or IDictionary { IsReadOnly: false } || value is not (IList or IDictionary))
        {
            // Reached by arrays, by writable lists and dictionaries, and by any foreign type that
            // is neither a list nor a dictionary, since the walk can't vouch for it.
            holes.Add($"{path} is a {type.Name}");
        }
        else if (!value.Equals(type.IsValueType ? Activator.CreateInstance(type) : null))
        {
            // A struct at its default value is passed over above, because a default
            // ImmutableArray, for one, throws when it is enumerated. Of a dictionary the values
            // are walked, not the keys.
            foreach (object? item in value is IDictionary map ? map.Values : (IList)value)
            {
                FindHoles(item, path, holes, seen);
            }
        }
    }

    /// <summary>Setters, fields, references, and methods that can only be there for what they do. A struct is handed out as a copy.</summary>
    private static IEnumerable<MemberInfo> WaysToChange(Type type) =>
    [
        .. type.GetFields(Public).Where(field => !type.IsValueType && !field.IsInitOnly),
        .. type.GetMethods(Public).Where(method => method.ReturnType.IsByRef && !method.ReturnParameter.IsDefined(typeof(IsReadOnlyAttribute))),
        .. type.GetMethods(Public).Where(method => method.ReturnType == typeof(void) && !type.IsValueType
            && method.Name is not (nameof(BoardGame.Tick) or nameof(BoardGame.Watch) or "Deconstruct")
            && !method.ReturnParameter.GetRequiredCustomModifiers().Contains(typeof(IsExternalInit))),
    ];

    /// <summary>Its fields and properties, and what it answers when it is asked about a cell.</summary>
    private static IEnumerable<(string Name, object? Part)> PartsOf(object value)
    {
        Type type = value.GetType();
        foreach (FieldInfo field in type.GetFields(Public))
        {
            yield return (field.Name, field.GetValue(value));
        }

        foreach (MethodInfo method in type.GetMethods(Public))
        {
            ParameterInfo[] parameters = method.GetParameters();
            // Indexers have a get_ method too, but it takes parameters and is left out here.
            if (method.IsSpecialName && method.Name.StartsWith("get_", StringComparison.Ordinal) && parameters.Length == 0)
            {
                yield return (method.Name, method.Invoke(value, []));
            }
            else if (value is GameArea area && parameters is [{ ParameterType.Name: nameof(Position) }])
            {
                foreach (Position cell in area.Range)
                {
                    yield return (method.Name, method.Invoke(area, [cell]));
                }
            }
        }
    }
}
