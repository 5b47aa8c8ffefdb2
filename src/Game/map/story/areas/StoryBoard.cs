using Engine.Motion;
using Engine.Scenes;

namespace Game.Map;

/// <summary>Tells lines one after the other. Speakers take turns at the two ends of the board, with the land's clue opposite.</summary>
public sealed class StoryBoard : Component
{
    [NotCopied]
    private readonly Queue<StoryData> _tips = [];

    [NotCopied]
    private bool _isOnTheRight;

    public Speech Speech { get; set; } = null!;

    public StoryCast Left { get; set; } = null!;

    public StoryCast Right { get; set; } = null!;

    /// <summary>Taps do nothing meanwhile.</summary>
    public bool IsTyping { get; private set; }

    private StoryCast CastAtHand => _isOnTheRight ? Right : Left;

    public void Clear()
    {
        _tips.Clear();
        IsTyping = false;
        _isOnTheRight = true;
        Speech.Clear();
        Left.Node.Active = Right.Node.Active = false;
    }

    public void Add(StoryData line) => _tips.Enqueue(line);

    /// <summary>False when there is nothing left to tell.</summary>
    public bool GoOn()
    {
        if (IsTyping)
        {
            return true;
        }

        if (!_tips.TryDequeue(out StoryData? line))
        {
            return false;
        }

        IsTyping = true;
        Speech.Say(line.Content, () =>
        {
            IsTyping = false;
            Speech.Hint.Active = true;
        });
        BringOn(line);
        return true;
    }

    private void BringOn(StoryData line)
    {
        CastAtHand.Leave();
        _isOnTheRight = !_isOnTheRight;
        CastAtHand.Enter(line);

        ClipPlayer clips = Node.Get<ClipPlayer>()!;
        clips.Play("Speak");
        clips.Rewind();
        Scene.Services.Sounds?.PlaySound("StoryLine");
    }
}
