namespace Game.Board;

/// <summary>The stage as it stood before each tap. It belongs to one file: a riddle and a stage of the map can share a number.</summary>
public sealed class EditHistory
{
    private readonly Stack<StageData> _autoSave = [];

    public int Count => _autoSave.Count;

    public void Push(StageData snapshot)
    {
        ForgetOthers(snapshot.fileName);
        _autoSave.Push(snapshot);
    }

    /// <summary>The newest snapshot of this file, if there is one.</summary>
    public StageData? Pop(string? fileName)
    {
        ForgetOthers(fileName);
        return _autoSave.TryPop(out StageData? snapshot) ? snapshot : null;
    }

    /// <summary>For what no tap has changed, and no undo shall take back.</summary>
    public void ChangeAll(string? fileName, Action<StageData> change)
    {
        ForgetOthers(fileName);
        foreach (StageData snapshot in _autoSave)
        {
            change(snapshot);
        }
    }

    public void Clear() => _autoSave.Clear();

    private void ForgetOthers(string? fileName)
    {
        if (_autoSave.TryPeek(out StageData? newest) && newest.fileName != fileName)
        {
            _autoSave.Clear();
        }
    }
}
