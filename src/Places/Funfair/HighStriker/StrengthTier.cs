namespace Bravonauts.Places.Funfair;

/// <summary>How far a blow sends the puck.</summary>
public enum StrengthTier
{
    /// <summary>A child's.</summary>
    Weak = 0,

    /// <summary>A grown-up's.</summary>
    Medium = 1,

    /// <summary>A hero's: it rings the bell.</summary>
    Strong = 2,

    /// <summary>It nearly knocks the bell off.</summary>
    Strongest = 3,
}
