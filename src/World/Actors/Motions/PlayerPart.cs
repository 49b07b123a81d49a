namespace VQ.Actors;

/// <summary>The slots of a player's body that each show one model.</summary>
public enum PlayerPart { Hair = 0, Face = 1, Body = 2, Hand = 3, Foot = 4 }
