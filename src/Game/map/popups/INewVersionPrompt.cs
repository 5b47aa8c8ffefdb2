namespace Game.Map;

/// <summary>What the queue tells the window that asks for an update.</summary>
public interface INewVersionPrompt
{
    void SetNewVersion(int newVersion, int curVersion);
}
