using System.Reflection;
using Game.Board;

namespace Board.Tests;

public class GuardedListenerTests
{
    [Fact]
    public void EveryCallReachesEveryListenerInOrderThoughOneThrows()
    {
        List<(string Listener, string Call, object?[] Arguments)> heard = [];
        var guard = new GuardedListener(
            AnyListener.That((call, arguments) => heard.Add(("first", call, arguments))),
            AnyListener.That((_, _) => throw new InvalidOperationException("broken on purpose")),
            AnyListener.That((call, arguments) => heard.Add(("last", call, arguments))));

        foreach (MethodInfo call in typeof(IBoardListener).GetMethods())
        {
            heard.Clear();
            object?[] arguments = [.. call.GetParameters().Select(AnyListener.ValueFor)];

            call.Invoke(guard, arguments);

            Assert.Equal([("first", call.Name), ("last", call.Name)], heard.Select(one => (one.Listener, one.Call)));
            Assert.All(heard, one => Assert.Equal(arguments, one.Arguments));
        }
    }

    [Fact]
    public void CallsLeaveNoGarbage()
    {
        var guard = new GuardedListener(new SilentListener(), new SilentListener());
        Call();

        Assert.Equal(0, Garbage.Of(Call));

        void Call()
        {
            guard.HintCleared();
            guard.StepsChanged(3);
            guard.FlyBombLaunched(default, default, TSpecialBlock.Bomb, TBlockColor.Blue, 1, 2);
        }
    }
}
