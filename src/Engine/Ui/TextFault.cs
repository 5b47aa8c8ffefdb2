namespace Engine.Ui;

/// <summary>Why a player couldn't read a label well.</summary>
/// <param name="What">To be read behind the label's name: "is cut".</param>
public sealed record TextFault(Label Label, string What);
