namespace Game.Board;

/// <summary>What a tap on a cell does while a stage is edited.</summary>
public enum TEditState
{
    None,
    ChangeColor,
    ChangeSpecial,
    EditStageGrid,
    EditPowerDown,
    EditBigGrid,
    Eat,
    EditPortal,
    EditPortalTransporter,
    DelPortal,
    EditBear,
    DeleteBear,
    EditRope,
}
