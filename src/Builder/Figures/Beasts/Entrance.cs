namespace Velmora.Builder.Figures;

/// <summary>How a boss shows itself. The stage shakes one second before the end.</summary>
enum Entrance
{
    /// <summary>Draws itself up.</summary>
    Roar,
    /// <summary>Sinks into the ground, and breaks out of it.</summary>
    Burst,
    /// <summary>Is gone, and comes down from above.</summary>
    Land,
    /// <summary>Backs away, paws, and comes running.</summary>
    Gallop,
    /// <summary>Stamps from one foot to the other.</summary>
    Stamp,
    /// <summary>Stands as if it were a thing, until it isn't.</summary>
    Wake,
    /// <summary>Begins small, and gets larger with every beat.</summary>
    Grow,
    /// <summary>Falls together like something with nobody inside, and fills itself.</summary>
    Swell,
}
