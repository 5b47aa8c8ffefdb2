using Engine.Scripts;

namespace Game.App;

/// <summary>What a script has ordered a service outside the game to answer to the next request.</summary>
/// <typeparam name="T">The answers of that service; a script writes their names in small letters.</typeparam>
public static class NextAnswer<T>
    where T : struct, Enum
{
    /// <summary>Adds the command "answer SERVICE WORD".</summary>
    public static void AddTo(Script script, string service) => script.Add($"answer {service}", line => Order(Parse(line.Word(2))));

    public static void Order(T answer)
    {
        Only<Ordered>.Clear();
        Only<Ordered>.Set(new Ordered(answer));
    }

    /// <summary>An order holds for one request. Without one, the service does what it does for a player.</summary>
    public static T? Take()
    {
        T? answer = Only<Ordered>.Instance?.Answer;
        Only<Ordered>.Clear();
        return answer;
    }

    /// <summary>Takes the order only if it is this one.</summary>
    public static bool TakeIf(T answer) => answer.Equals(Only<Ordered>.Instance?.Answer) && Take() is not null;

    /// <exception cref="ScriptException">The word is none of the answers.</exception>
    public static T Parse(string word)
    {
        string[] words = [.. Enum.GetNames<T>().Select(name => name.ToLowerInvariant())];
        return words.Contains(word)
            ? Enum.Parse<T>(word, ignoreCase: true)
            : throw new ScriptException($"there is no answer '{word}'; there are {string.Join(", ", words)}");
    }

    private sealed record Ordered(T Answer);
}
