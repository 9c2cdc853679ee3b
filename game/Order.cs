namespace Mollips;

/// <summary>Who wakes, starts and updates before whom. Lower numbers come first; what is not named has 0.</summary>
public static class Order
{
    public static void Fill()
    {
    }
}
