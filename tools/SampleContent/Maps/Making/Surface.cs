namespace VQ.SampleContent;

/// <summary>What a face is made of. Light and colour are painted into its corners; the texture adds the grain.</summary>
internal enum Surface
{
    /// <summary>Plaster, lacquer, dressed stone: nothing but its colour.</summary>
    Plain,
    /// <summary>The same, seen from both sides.</summary>
    Cloth,
    Tiles,
    Masonry,
    Rock,
    /// <summary>Windows, doors, signs: a sheet of panels, see <see cref="Panel"/>.</summary>
    Joinery,
    /// <summary>Cut-out leaves, see <see cref="Leaf"/>.</summary>
    Leaves,
    Water,
    /// <summary>Light in the air around a lamp.</summary>
    Halo,
    Flame,
    /// <summary>Like <see cref="Plain"/>, but the night arena lets it shine.</summary>
    Crystal,
}
