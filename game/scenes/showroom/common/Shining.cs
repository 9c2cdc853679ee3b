namespace Mollips.Showroom;

/// <summary>A light that runs over a picture every two seconds.</summary>
sealed class Shining(SpriteRenderer box) : Component
{
    const float Pause = 2, Flight = 0.8f, Outside = 0.4f;

    protected override void Start() => box.SharedMaterial = new Material(HouseShaders.BoxShine);

    protected override void Update()
    {
        float share = MathF.Min(Time.Now % Pause / Flight, 1);
        box.SharedMaterial.SetFloat("_ShinePos", float.Lerp(-Outside, Outside, share));
    }
}
