flat in vec3 ink;
flat in float mist;
in vec3 grain;
out vec4 result;

void main()
{
    vec3 c = ink;
#ifdef EFFECTS
    vanish(grain);
    c = mix(c, outlineColor.rgb, outlineColor.a);
    c = mix(c, vec3(dot(c, vec3(.30, .59, .11))), effects.y);
#endif
    result = vec4(mix(c, fog.rgb, mist), 1);
}
