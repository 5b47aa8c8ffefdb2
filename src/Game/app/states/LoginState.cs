namespace Game.App;

/// <summary>Everything outside of a stage: the title, the map and the screens that open from it.</summary>
public abstract class LoginState : State
{
    protected LoginState() => Only<LoginState>.Set(this);

    public static LoginState Instance => Only<LoginState>.Needed;

    public abstract void PopChallengeListUI();

    protected abstract void RemoveLoadingPanel();
}
