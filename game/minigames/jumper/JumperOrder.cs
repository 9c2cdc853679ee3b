namespace Mollips.JumperV3;

/// <summary>What lies in front of what, from the back to the front.</summary>
enum JumperOrder
{
    Sky = -20,
    Stars,
    Light,
    Treetops,
    TrunkBack,
    Trunk,
    Hills,
    Clouds,
    Castle,
    Bank,
    Home,
    LeafBacks,
    Vines,
    Meadow,
    Path,
    Leaves = 0,
    ItemShadows,
    Borders,
    Items,
    Gear,
    Pet,
    Front,
}
