namespace Mollips.Showroom;

/// <summary>The iris closes over a room and opens again.</summary>
static class IrisShowroom
{
    public static void Build()
    {
        KitchenShowroom.Build();
        SceneTransitionManager iris = SceneTransitionManager.Instance ?? SceneTransitionTemplate.Build();
        new SceneObject("again and again").Add(new Blinking(iris));
    }

    sealed class Blinking(SceneTransitionManager iris) : Component
    {
        protected override void Start() => Run(Blink());

        IEnumerator<Wait> Blink()
        {
            while (true)
            {
                yield return Wait.Seconds(0.5f);
                iris.AnimateTransition(true);
                yield return Wait.Seconds(iris.animationTime + 0.5f);
                iris.AnimateTransition(false);
                yield return Wait.Seconds(iris.animationTime + 1);
            }
        }
    }
}
