namespace VQ.World;

/// <summary>A map file breaks its format. The message begins with the file's name and says all there is to say.</summary>
public sealed class MapFormatException(string message) : Exception(message);
