namespace Bravonauts.Places.PartyTower;

/// <summary>What there is to eat and drink on the roof, and how it splashes when it has become too big.</summary>
internal sealed record PartySnack(Model Look, Color Splash, params string[] Morsels)
{
    public static readonly PartySnack HotDog = new(Food.HotDog, Color.FromHex("FFC928"), "D5553B", "F2B45C", "FFC928");

    public static readonly IReadOnlyList<PartySnack> All =
    [
        HotDog,
        new(Food.Melon, Color.FromHex("F2506E"), "F2506E", "FF8CA0", "3BB54A"),
        new(Food.Cupcake, Color.FromHex("FF8CC4"), "FF8CC4", "FFF0D2", "C98F55"),
        new(Food.Pizza, Color.FromHex("E8452E"), "FFC928", "E8452E", "F2C879"),
        new(Food.Juice, Color.FromHex("FF8A1F"), "FF8A1F", "FFB65C", "FF7AB0") { IsDrink = true },
        new(Food.Lemonade, Color.FromHex("A4E03A"), "A4E03A", "D8F26A", "FFF07A") { IsDrink = true },
    ];

    public bool IsDrink { get; init; }

    /// <summary>By which others recognise it.</summary>
    public Trait Kind { get; } = new() { Name = $"Party {Look.Name}" };

    public SceneObject Make() => IsDrink ? Thing.Make(Look, Kind, Traits.Drink, Traits.BeverageFull) : Thing.Make(Look, Kind, Traits.Food);
}
