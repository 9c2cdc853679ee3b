namespace Mollips.Shows;

/// <summary>It dances. Two little ones want to dance too, and then everything turns.</summary>
public sealed class Dance : Act
{
    protected override IEnumerator<Wait> Play()
    {
        Star.Loop("reactions/bodyFrontWin04");
        yield return Until(3);
        Puppet[] all = [Star, Invite(LittleOne(), -800, 1.1f), Invite(LittleOne(), 800, 1.1f)];
        all[1].Walk(-330);
        yield return all[2].Walk(330);
        foreach (Puppet dancer in all) dancer.Loop("reactions/bodyFrontWin04");
        yield return Until(8);
        for (int step = 0; step < 4; step++)
        {
            Star.Spin(1, Beat);
            yield return Until(9 + step);
            foreach (Puppet little in all[1..]) little.Spin(1, Beat);
        }

        foreach (Puppet dancer in all) dancer.Spin(4, 3.5f * Beat);
        yield return Until(16);
        foreach (Puppet dancer in all)
        {
            dancer.Play("reactions/bodyFrontWin06");
            dancer.Feel("facePositive01");
        }

        Speaker.Play("pet_happy");
        Burst(Effects.Success, 0, 440);
    }
}
