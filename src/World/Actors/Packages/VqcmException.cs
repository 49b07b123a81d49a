namespace VQ.Actors;

/// <summary>A model package breaks its format. The code that reads the file adds its name.</summary>
public sealed class VqcmException(string message) : Exception(message);
