namespace Game.Events;

/// <summary>From when, and with which picture, an activity is announced.</summary>
public sealed record ActivityPreshowParam(DateTime preshowBeginDate, string preshowImgPath);
