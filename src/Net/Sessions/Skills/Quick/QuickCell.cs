namespace VQ.Net;

/// <summary>What lies in one slot of the quick bar.</summary>
/// <param name="Kind"><see cref="QuickPos.Mugong"/>, <see cref="QuickPos.Item"/> or <see cref="QuickPos.Ability"/>.</param>
/// <param name="SrcPos">Position in the skill book, in a bag or in the training list.</param>
public readonly record struct QuickCell(int Slot, int Kind, int SrcPos, int SrcIdx);
